using Foundation;
using Game.Board;
using Game.Config;
using static Game.Config.TableField;

namespace Game.Events;

/// <summary>A row of the table "CollectionActivity": the first is the usual one, the second that of the Christmas weeks.</summary>
/// <param name="openDayOfWeek">From 1 for Monday to 7 for Sunday.</param>
/// <param name="duration">Hours from the start of that day.</param>
/// <param name="rewardPath">The table of its ladder.</param>
public sealed record CollectionInfo(int openDayOfWeek, int duration, TBlockColor[] collectColor, string rewardPath, int openLevel, string icon)
{
    public const string File = "CollectionActivity";

    private const int DaysOfWeek = 7;

    public int closeLevel { get; } = WeeklyEvents.LastStage;

    public IReadOnlyList<CollectionReward> rewards { get; private init; } = [];

    /// <summary>With a damaged Christmas ladder the usual row holds all year.</summary>
    /// <exception cref="InvalidDataException">The table or the usual ladder is damaged or missing.</exception>
    public static List<CollectionInfo> LoadCollectionConfig()
    {
        List<CollectionInfo> rows = ConfigTable.ReadWhole(File, Parse);
        CollectionInfo usual = rows[0].WithLadder();
        try
        {
            return [usual, .. rows.Skip(1).Select(row => row.WithLadder())];
        }
        catch (InvalidDataException fault)
        {
            Log.Error("The Christmas collection is off", ("reason", fault.Message));
            return [usual];
        }
    }

    /// <summary>The last opening day up to this one.</summary>
    public DateTime LastStart(DateTime today) => today.AddDays(-((WeeklyEvents.WeekdayOf(today) - openDayOfWeek + DaysOfWeek) % DaysOfWeek));

    private static CollectionInfo Parse(string[] row) => new(
        Positive(row[1]) is <= DaysOfWeek and var day ? day : throw new FormatException($"{row[1]} is no weekday"),
        Positive(row[2]),
        Array.ConvertAll(row[3].Split('/'), color => (TBlockColor)Positive(color)),
        row[4],
        Positive(row[5]),
        row[7]);

    private CollectionInfo WithLadder() => this with { rewards = CollectionReward.LoadCollectionReward(rewardPath) };
}
