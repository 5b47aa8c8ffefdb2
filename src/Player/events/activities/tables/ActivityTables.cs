using System.Globalization;
using Foundation;
using Game.App;
using Game.Board;
using Game.Config;
using static Game.Config.TableField;

namespace Game.Events;

/// <summary>The nine tables of the activities, read when it is made. One that is damaged has no rows, and the others don't mind.</summary>
public sealed class ActivityTables
{
    private static readonly TAppFlow[] Modes = [TAppFlow.GameMode_Normal, TAppFlow.GameMode_Challenge, TAppFlow.GameMode_Riddle];

    public List<Activity> Activities { get; } = Read("Activity", ParseActivity);

    public List<ActivityLevel> Levels { get; } = Read("ActivityLevel", row => new ActivityLevel(Count(row[1]), Count(row[2]), Goods(row[3])));

    public List<ActivityDailyData> DailyData { get; } = Read("ActivityDailyData", ParseDailyData);

    /// <summary>Which row of <see cref="DailyData"/> holds on which day.</summary>
    public List<(DateTime Date, int Id)> Days { get; } = Read("ActivityDaily", row => (Date(row[0]).Date, Count(row[1])));

    public List<ActivityLuckyDrawReward> Sectors { get; } = Read("ActivityLuckyDrawReward", ParseSector);

    public List<ActivityLuckyDrawGift> Gifts { get; } = Read("ActivityLuckyDrawGift", row => new ActivityLuckyDrawGift(Count(row[0]), Goods(row[1])));

    public List<ActivityLuckyDrawRand> Sequences { get; } = Read("ActivityLuckyDrawRand", row => new ActivityLuckyDrawRand(Counts(row[0])));

    public List<ActivityPhoneFare> PhoneFareActivities { get; } = Read("ActivityPhoneFare", row => new ActivityPhoneFare(Kind<ActivityPhoneFareType>(row[1]), Count(row[2])));

    public List<MissionManager.MissionData> MissionActivities { get; } = Read("ActivityMission", row => MissionManager.ReadMissionData(row)!);

    private static List<T> Read<T>(string file, Func<string[], T> parse)
    {
        try
        {
            return ConfigTable.ReadWhole(file, parse);
        }
        catch (InvalidDataException fault)
        {
            Log.Error("An activity is off", ("reason", fault.Message));
            return [];
        }
    }

    private static Activity ParseActivity(string[] row)
    {
        ActivityType type = Kind<ActivityType>(row.ElementAtOrDefault(3) ?? "0");
        var activity = new Activity(
            Count(row[0]), row[1] == "1", row[2] == "1" ? IconType.TEXTURE : IconType.SPRITE, type, row.ElementAtOrDefault(4) ?? "", row.ElementAtOrDefault(5) ?? "");
        if (type is ActivityType.LEVEL or ActivityType.DAILY)
        {
            return activity;
        }

        string[] time = Parts(row[6]);
        string[]? preshow = row.Length > 7 ? Parts(row[7]) : null;
        return activity with
        {
            timeParam = new ActivityTimeParam(Date(time[0]), Date(time[1]), time.Length > 2 ? Count(time[2]) : 0),
            preshowParam = preshow is null ? null : new ActivityPreshowParam(Date(preshow[0]), preshow[1]),
        };
    }

    private static ActivityDailyData ParseDailyData(string[] row)
    {
        int[] modes = Counts(row[1]);
        var data = new ActivityDailyData(
            Count(row[0]), [.. Modes.Where((_, i) => modes.Contains(i + 1))], Kind<TBlockColor>(row[2]), Counts(row[3]), [.. Parts(row[4]).Select(Goods)]);
        return data.nums.Length == data.rewards.Count ? data : throw new FormatException("Each threshold needs a reward");
    }

    private static ActivityLuckyDrawReward ParseSector(string[] row) =>
        row[1].StartsWith("again", StringComparison.Ordinal)
            ? new ActivityLuckyDrawReward(Count(row[0]), null, 0, 0, false)
            : new ActivityLuckyDrawReward(Count(row[0]), Goods(row[1]), Count(row[2]), Count(row[3]), row[4] != "0");

    private static int[] Counts(string text) => [.. text.Split(',').Select(Count)];

    private static string[] Parts(string text) => text.Split('|', StringSplitOptions.RemoveEmptyEntries);

    private static DateTime Date(string text) => DateTime.Parse(text.Replace('_', ' '), CultureInfo.InvariantCulture);
}
