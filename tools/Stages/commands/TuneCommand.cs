namespace Tools.Stages;

/// <summary>Writes the steps and stars that fit the plan into stage files. A stage that keeps its rules is left alone.</summary>
internal static class TuneCommand
{
    public static int Run(string[] args)
    {
        var options = new Options(args);
        var plan = new Plan(Content.Here);
        var verdicts = new Verdicts(plan);
        foreach ((PlanLine line, StageInput drawn) in verdicts.Drawn(options.Names.Count > 0 ? StageName.Select(options.Names) : throw new FormatException("No stage was named")))
        {
            // Steps and stars are about to be set, so they can't be at fault.
            if (verdicts.IsSound(line.Name, drawn.With("steps", PlayRules.MostSteps).With("stars", 1, 2, 3).Stage))
            {
                (StageInput tuned, string figures, IEnumerable<Miss> misses) = Tune(drawn, new PlayRules(line, drawn.Stage));
                if (tuned.Text != drawn.Text)
                {
                    File.WriteAllText(tuned.Path, tuned.Text);
                }

                verdicts.Tell(line, tuned.Stage, figures, misses);
            }
        }

        verdicts.SumUp();
        return verdicts.AreAllGood ? 0 : 1;
    }

    private static (StageInput Tuned, string Figures, IEnumerable<Miss> Misses) Tune(StageInput input, PlayRules rules)
    {
        Tuning? tuning = null;
        if (TrialOf(input).Recall() is not { } known || rules.Check(known).Any())
        {
            tuning = new Tuner(TrialOf(input), rules, input.Stage.StepLimit).FindSteps();
            input = input.With("steps", tuning.Figures.Steps);
        }

        Figures figures = tuning is { IsRough: true } ? tuning.Figures with { Stars = input.Stage.StarScore } : TrialOf(input).Measure();
        if (tuning is not { IsRough: true } || input.Stage.StarScore[0] == 0)
        {
            input = input.With("stars", Tuner.FindStars(figures, rules.TwoStars));
            figures = figures with { Stars = input.Stage.StarScore };
        }

        IEnumerable<Miss> misses = rules.Check(figures).Select(miss => miss.Rule == Rule.Band ? miss with { Advice = Advise(tuning?.StepsNeeded, miss) } : miss);
        return tuning is { IsRough: true }
            ? (input, $"{figures.Format("  ")}  (rough)", misses)
            : (input, figures.Format("  "), misses.Concat(rules.CheckStars(figures)));

        Trial TrialOf(StageInput stage) => new(Content.Here, stage);
    }

    private static string Advise(int? stepsNeeded, Miss miss) => stepsNeeded switch
    {
        null => $"no number of steps is enough (games that can't be won?); {miss.Advice}",
        > PlayRules.FewestSteps and < PlayRules.MostSteps => "one step jumps over it: change a goal's count a little",
        _ => $"needs {stepsNeeded} steps; {miss.Advice}",
    };
}
