using Backend;
using Game.Board;
using Game.Config;
using Game.Modes;

namespace Game.Cloud;

/// <summary>
/// Tells the backend what the stages' stars take, so that its made-up players score believably. It is asked on the
/// backend's thread, so it has its own copy of the tables.
/// </summary>
internal sealed class BuiltInStars
{
    private readonly Dictionary<string, string> _files = CapsConfig.Instance.LevelMap.ToDictionary(level => level.Key, level => level.Value.fileName);
    private readonly int[][] _challengePools = [.. CapsConfig.Instance.ChallengeLeve];

    public BuiltInStars() => Only<BuiltInStars>.Set(this);

    public static StarScores Scores { get; } = new(
        static (tag, number) => tag == "Riddle" ? Read($"RiddleLevel{number}") : Only<BuiltInStars>.Instance?.OfStage(number),
        static day => Only<BuiltInStars>.Instance?.OfChallenge(day) ?? []);

    private static int[]? Read(string file)
    {
        try
        {
            return ConfigFiles.FindBuiltIn(file) is { } text ? StageFile.Read(text, file, 0).StarScore : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    private int[]? OfStage(int number) => _files.TryGetValue($"{number}", out string? file) ? Read(file) : null;

    private int[][] OfChallenge(DateOnly day) => [.. DayStages.Draw(day.ToDateTime(TimeOnly.MinValue), _challengePools).Select(OfStage).OfType<int[]>()];
}
