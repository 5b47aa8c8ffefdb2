namespace Tools.Stages;

/// <summary>Holds stages against every rule, and renews what rests on their figures.</summary>
internal static class TableCommand
{
    private const string CurveFile = "docs/difficulty.svg";

    public static int Run(string[] args)
    {
        var options = new Options(args);
        bool isWhole = options.Names.Count == 0;
        var plan = new Plan(Content.Here);
        var verdicts = new Verdicts(plan);
        List<(PlanLine Line, Figures Figures)> measured = [];
        foreach ((PlanLine line, StageInput input) in verdicts.Drawn(isWhole ? StageName.All : StageName.Select(options.Names)))
        {
            if (verdicts.IsSound(line.Name, input.Stage))
            {
                Figures figures = new Trial(plan.Content, input).Measure();
                var rules = new PlayRules(line, input.Stage);
                verdicts.Tell(line, input.Stage, figures.Format("  "), rules.Check(figures).Concat(rules.CheckStars(figures)));
                measured.Add((line, figures));
            }
        }

        plan.Renew(measured.ToDictionary(stage => stage.Line.Name, stage => $"{stage.Figures.Format("\t")}\t{stage.Figures.FormatStars()}"));
        var planRules = new PlanRules(plan);
        Miss[] misses = [.. planRules.CheckLines(), .. planRules.CheckRare()];
        Print(misses.Select(miss => $"The plan MISSES {miss}"));
        Print(isWhole ? RenewMap(plan, [.. measured.Where(stage => stage.Line.Name.Series == Series.Map)]) : []);
        verdicts.SumUp();
        return verdicts.AreAllGood && misses.Length == 0 ? 0 : 1;
    }

    private static IEnumerable<string> RenewMap(Plan plan, List<(PlanLine Line, Figures Figures)> map)
    {
        if (map.Count < plan.Lines.Count(line => line.Name.Series == Series.Map))
        {
            return ["The curve and the tables wait until all stages of the map can be played."];
        }

        var tables = new MapTables(plan.Content, map);
        tables.RenewFailedTimes();
        File.WriteAllText(CurveFile, Curve.Draw(map));
        return [$"Renewed {CurveFile} and FailedTimesMap", .. tables.CompareHardLevels(), .. tables.CompareGates()];
    }

    private static void Print(IEnumerable<string> lines) => lines.ToList().ForEach(Console.WriteLine);
}
