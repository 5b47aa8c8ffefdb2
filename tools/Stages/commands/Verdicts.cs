using Game.Board;

namespace Tools.Stages;

/// <summary>Goes through stages of the plan, prints a line for each with what it misses, and sums up.</summary>
internal sealed class Verdicts(Plan plan)
{
    private readonly PlanRules _rules = new(plan);
    private readonly List<StageName> _missing = [];
    private readonly List<StageName> _failed = [];
    private int _good;

    public bool AreAllGood => _missing.Count + _failed.Count == 0;

    /// <summary>Those that have a file which can be read.</summary>
    public IEnumerable<(PlanLine Line, StageInput Input)> Drawn(IEnumerable<StageName> names)
    {
        foreach (StageName name in names)
        {
            if (plan.Stages.TryGetValue(name, out StageInput? input))
            {
                yield return (plan[name], input);
            }
            else if (plan.Faults.TryGetValue(name, out string? fault))
            {
                Tell(name, "", [new Miss(Rule.Check, fault)]);
            }
            else
            {
                _missing.Add(name);
            }
        }
    }

    /// <summary>False, and told, for a stage with a fault: its games would mean nothing.</summary>
    public bool IsSound(StageName name, StageData stage)
    {
        Miss[] faults = [.. Faults.Of(stage, plan.Content.Settings).Select(fault => new Miss(Rule.Check, fault))];
        if (faults.Length > 0)
        {
            Tell(name, "", faults);
        }

        return faults.Length == 0;
    }

    /// <param name="misses">Those of its games. The rules across stages are added here.</param>
    public void Tell(PlanLine line, StageData stage, string figures, IEnumerable<Miss> misses) => Tell(line.Name, figures, [.. misses, .. _rules.Check(line, stage)]);

    public void SumUp() =>
        Console.WriteLine($"{_good} good, {_failed.Count} miss a rule{Listed(_failed)}, {_missing.Count} without a file{Listed(_missing)}");

    /// <summary>Runs of numbers as ranges, as a command takes them.</summary>
    private static string Listed(List<StageName> names)
    {
        IEnumerable<string> series = names.GroupBy(name => name.Series).Select(group => string.Join(' ',
        [
            .. group.Key == Series.Map ? Array.Empty<string>() : [group.Key.ToString().ToLowerInvariant()],
            .. group.Index().GroupBy(name => name.Item.Number - name.Index, name => name.Item.Number).Select(run => run.Count() > 1 ? $"{run.First()}-{run.Last()}" : $"{run.First()}"),
        ]));
        return names.Count == 0 ? "" : $" ({string.Join(' ', series)})";
    }

    private void Tell(StageName name, string figures, Miss[] misses)
    {
        Console.WriteLine($"{name,-17}{figures}  {(misses.Length == 0 ? "ok" : $"MISSES {string.Join(" | ", misses)}")}");
        _good += misses.Length == 0 ? 1 : 0;
        _failed.AddRange(misses.Length == 0 ? [] : [name]);
    }
}
