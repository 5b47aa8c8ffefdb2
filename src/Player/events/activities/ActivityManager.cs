using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>The dated activities, each in a small class of its own. Of them only the lucky draw's tables have a window.</summary>
public sealed class ActivityManager : FeatureManager<ActivityManager>
{
    /// <summary>Days of the activity that asks for stages.</summary>
    public const int MAX_LEVEL = LocalUser.ActivityDays;

    public ActivityManager()
    {
        Calendar = new ActivityCalendar(Tables.Activities);
        Level = new LevelActivity(Tables.Levels);
        Daily = new DailyActivity(Tables.DailyData, Tables.Days);
        Draw = new LuckyDrawActivity(Tables, Calendar);
    }

    public ActivityTables Tables { get; } = new();

    public ActivityCalendar Calendar { get; }

    public LevelActivity Level { get; }

    public DailyActivity Daily { get; }

    public LuckyDrawActivity Draw { get; }

    /// <summary>The account has brought more stages.</summary>
    public void GetNewProgress() => Level.RefreshLevelState();

    /// <summary>What it counts is saved as it changes, so only a new day is left to note.</summary>
    public static void SaveDailyActivityProgress() => DailyActivity.CheckDailyActivityDate();
}
