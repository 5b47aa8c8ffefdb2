using Game.Board;
using Game.Config;
using static Game.Config.TableField;

namespace Game.Rewards;

/// <summary>The table "WinningStreakConfig", of which only the first row counts.</summary>
/// <param name="openLevel">The newest stage from which on there are streaks.</param>
/// <param name="activeDays">The days on which a round begins.</param>
/// <param name="activeDuration">Hours from the start of such a day. A day that begins within them belongs to it whole.</param>
/// <param name="rewardDatas">The specials of each level, from level 1 on.</param>
public sealed record WinningStreakData(int openLevel, DayOfWeek[] activeDays, int activeDuration, TBlockColor[][] rewardDatas)
{
    public const string File = "WinningStreakConfig";

    /// <exception cref="InvalidDataException">It is damaged or missing.</exception>
    public static WinningStreakData LoadConfig() => ConfigTable.ReadWhole(File, static row => new WinningStreakData(
        Number(row[0]),
        [.. row[1].Split(',').Select(day => (DayOfWeek)Number(day))],
        Number(row[2]),
        [.. row[3..].Select(level => level.Split(',').Select(Special).ToArray())]))[0];

    /// <summary>The last day, up to this one, on which a round has begun; none if no weekday has one.</summary>
    public DateTime? LastStart(DateTime today) =>
        Enumerable.Range(0, 7).Select(back => (DateTime?)today.AddDays(-back)).FirstOrDefault(day => activeDays.Contains(day!.Value.DayOfWeek));

    public IReadOnlyList<TBlockColor> SpecialsOf(int level) => level > 0 ? rewardDatas[level - 1] : [];

    /// <summary>The midnight that ends the round of that day.</summary>
    public DateTime EndOf(DateTime start) => start.AddDays(Math.Ceiling(activeDuration / 24.0));

    /// <summary>"Bomb:1". Each entry is one special, whatever its count.</summary>
    private static TBlockColor Special(string entry)
    {
        string[] words = entry.Split(':');
        _ = Number(words[1]);
        return Enum.Parse<TBlockColor>(words[0]);
    }
}
