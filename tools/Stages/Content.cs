using BoardBot;
using Game.Board;

namespace Tools.Stages;

/// <summary>The folder with the stages and the tables around them.</summary>
internal sealed class Content(string folder)
{
    /// <summary>Commands are run from the top folder.</summary>
    public static Content Here { get; } = new("content");

    public BoardSettings Settings => field ??= BoardSettings.ReadFolder(Path.Combine(folder, "Config"));

    /// <summary>The challenge takes so many steps away.</summary>
    public int ChallengeSteps => int.Parse(
        File.ReadLines(TableFile("BuildConfig")).Select(Words).First(line => line is ["ChallengeModeStepReduce", ..])[1]);

    public string PlanFile => StageFile("plan");

    public string StageFolder(string name) => Path.Combine(folder, "stages", name);

    public string StageFile(string name) => StageFolder($"{name}.txt");

    public string TableFile(string name) => Path.Combine(folder, "Config", $"{name}.txt");

    /// <summary>The words of each line that is no comment.</summary>
    public string[][] Table(string name) =>
    [
        .. File.ReadLines(TableFile(name))
            .Where(line => !line.Contains("//", StringComparison.Ordinal) && !string.IsNullOrWhiteSpace(line))
            .Select(Words),
    ];

    public bool HasLesson(string stage) => LessonOf(stage) is { } lesson && File.Exists(TableFile(lesson));

    /// <summary>The swaps of a stage's lesson, in their order.</summary>
    public Move[] TaughtSwaps(string stage) => !HasLesson(stage) ? [] :
    [
        .. Table(LessonOf(stage)!).Where(line => line is [_, _, _, not "None", _, ..]).Select(line => Move.Between(Cell(line[3]), Cell(line[4]))),
    ];

    private static string[] Words(string line) => line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);

    private static string? LessonOf(string stage) => StageName.Parse(stage) is { Series: Series.Map } name ? $"FTUE{name.Number}" : null;

    private static Position Cell(string word) =>
        word.Split(',') is [string x, string y] ? new Position(int.Parse(x), int.Parse(y)) : throw new FormatException($"\"{word}\" in a lesson is no cell");
}
