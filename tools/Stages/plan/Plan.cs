namespace Tools.Stages;

/// <summary>The file with a line for each stage, and the stages as far as they are drawn.</summary>
internal sealed class Plan
{
    private readonly Dictionary<StageName, StageInput> _stages = [];
    private readonly Dictionary<StageName, string> _faults = [];
    private readonly Dictionary<StageName, PlanLine> _byName;

    public Plan(Content content)
    {
        Content = content;
        Lines = [.. File.ReadLines(content.PlanFile).Where(IsOfStage).Select(PlanLine.Parse)];
        _byName = Lines.DistinctBy(line => line.Name).ToDictionary(line => line.Name);
        foreach (StageName name in _byName.Keys.Where(name => File.Exists(content.StageFile(name.File))))
        {
            try
            {
                _stages[name] = StageInput.Read(content.StageFile(name.File));
            }
            catch (InvalidDataException fault)
            {
                _faults[name] = fault.Message;
            }
        }
    }

    public Content Content { get; }

    public IReadOnlyList<PlanLine> Lines { get; }

    /// <summary>Those that have a file which can be read.</summary>
    public IReadOnlyDictionary<StageName, StageInput> Stages => _stages;

    /// <summary>Why other files can't be.</summary>
    public IReadOnlyDictionary<StageName, string> Faults => _faults;

    public PlanLine this[StageName name] => _byName.GetValueOrDefault(name) ?? throw new FormatException($"{name} is not in the plan");

    /// <summary>The stage of the map that introduces a thing; none if none does.</summary>
    public int? Introduction(string thing) => Lines.FirstOrDefault(line => line.Introduces == thing)?.Name.Number;

    /// <summary>Puts new figures behind the lines of these stages. All other lines stay as they are now.</summary>
    public void Renew(IReadOnlyDictionary<StageName, string> figures)
    {
        string[] lines = File.ReadAllLines(Content.PlanFile);
        string[] renewed =
        [
            .. lines.Select(line => IsOfStage(line) && figures.TryGetValue(PlanLine.Parse(line).Name, out string? measured)
                ? string.Join('\t', [.. line.Split('\t')[..PlanLine.Columns], measured])
                : line),
        ];
        if (!renewed.SequenceEqual(lines))
        {
            File.WriteAllText(Content.PlanFile, string.Join('\n', renewed) + "\n");
        }
    }

    private static bool IsOfStage(string line) => !string.IsNullOrWhiteSpace(line) && !line.StartsWith("//", StringComparison.Ordinal);
}
