using System.Text.RegularExpressions;

namespace Tools.Stages;

/// <summary>What is wanted of one stage.</summary>
/// <param name="Introduces">A file of mechanics, a special or an item; none for most.</param>
/// <param name="Idea">It may end with "(except RULE: reason)".</param>
internal sealed record PlanLine(StageName Name, StageKind Kind, string? Introduces, Band Band, string Idea)
{
    /// <summary>Those that people write. The measured ones follow.</summary>
    public const int Columns = 5;

    /// <summary>The rules that this stage need not keep.</summary>
    public IReadOnlyList<string> Exceptions { get; } = [.. Regex.Matches(Idea, @"\(except ([\w-]+): *[^ )]").Select(match => match.Groups[1].Value)];

    public static PlanLine Parse(string line) =>
        line.Split('\t') is [string file, string kind, string introduces, string band, string idea, ..]
            && StageName.Parse(file) is { } name && Enum.TryParse(kind, ignoreCase: true, out StageKind known)
            ? new PlanLine(name, known, introduces == "-" ? null : introduces, Band.Parse(band), idea)
            : throw new FormatException($"The plan wants file, kind, introduces, band and idea with tabs between them, not: {line}");
}
