using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>Pieces of one colour to collect on a certain day, with a reward at each threshold. No stage counts towards it.</summary>
public sealed class DailyActivity
{
    private static readonly Saved<int> Progress = new("ActivityDailyProgress", 0);
    private static readonly Saved<DateTime> Date = new("ActivityDailyDate", default);
    private static readonly Saved<int> Taken = new("ActivityRewardGetProgress", 0);

    private readonly List<ActivityDailyData> _rows;
    private readonly List<(DateTime Date, int Id)> _days;

    public DailyActivity(List<ActivityDailyData> rows, List<(DateTime Date, int Id)> days)
    {
        _rows = rows;
        _days = days;
        CheckDailyActivityDate();
    }

    public static int DailyActivityProgress => Progress.Value;

    /// <summary>How many of today's rewards are taken.</summary>
    public static int DailyActivityRewardProgress => Math.Max(Taken.Value, 0);

    /// <summary>A new day begins at nothing.</summary>
    public static void CheckDailyActivityDate()
    {
        if (Date.Value != SteadyClock.Today)
        {
            Date.Value = SteadyClock.Today;
            Progress.Value = Taken.Value = 0;
        }
    }

    public ActivityDailyData? GetCurrentDailyActivity() => _rows.Find(row => _days.Contains((GlobalVars.TimeNow.Date, row.id)));

    public bool IsDailyActivityRewardAvailable()
    {
        CheckDailyActivityDate();
        return GetCurrentDailyActivity() is { } today && DailyActivityRewardProgress < today.nums.Length && DailyActivityProgress >= today.nums[DailyActivityRewardProgress];
    }

    public bool IsDailyActivityFinished() => GetCurrentDailyActivity() is not { } today || DailyActivityRewardProgress == today.rewards.Count;

    /// <returns>What was paid; none when there is nothing to claim.</returns>
    public GameRewards? GetDailyActivityReward()
    {
        if (!IsDailyActivityRewardAvailable())
        {
            return null;
        }

        GameRewards paid = ActivityRewards.Pay(GetCurrentDailyActivity()!.rewards[DailyActivityRewardProgress], "Daily");
        Taken.Value = DailyActivityRewardProgress + 1;
        return paid;
    }
}
