using System.Globalization;
using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>Which activities are announced, running and new. One with a time window ends for each player by their own first sight of it.</summary>
public sealed class ActivityCalendar
{
    private const string DateForm = "s";

    private static readonly Saved<string> SavedEnds = new("ActivityTimeDate", "");

    private readonly List<Activity> _activities;
    private readonly Dictionary<int, DateTime> _endOfId = ReadEnds();
    private readonly Dictionary<ActivityType, Activity> _begun = [];
    private readonly SavedNumbers _seen;

    public ActivityCalendar(List<Activity> activities)
    {
        _activities = activities;
        _seen = new SavedNumbers("ActivityNewState", activities.Count);
        foreach (Activity activity in activities.Where(row => row is { isOpen: true, timeParam: not null }))
        {
            if (IsTimeActivityCanStart(activity))
            {
                Start(activity.id, activity.timeParam!);
            }

            if (_endOfId.ContainsKey(activity.id))
            {
                _begun[activity.type] = activity;
            }
        }
    }

    public IReadOnlyList<Activity> GetActivitiesData() => _activities;

    public Activity? GetActivityData(int id) => _activities.ElementAtOrDefault(id - 1);

    /// <summary>Those that a list would show: running or announced.</summary>
    public List<Activity> GetOpenedActivitiesData() => _activities.FindAll(row =>
        row is { isOpen: true, type: not (ActivityType.PHONE_FARE or ActivityType.MISSION) }
        && (row.timeParam is not { } time || IsNow(row.preshowParam?.preshowBeginDate ?? time.startDate, time.endDate)));

    public bool IsTimeActivityCanStart(Activity activity) =>
        activity is { isOpen: true, timeParam: { } time } && !_endOfId.ContainsKey(activity.id) && IsNow(time.startDate, time.endDate);

    public bool IsTimeActivityPreshow(int id) =>
        GetActivityData(id) is { preshowParam: { } preshow, timeParam: { } time } && IsNow(preshow.preshowBeginDate, time.startDate);

    public bool IsTimeActivityAvailable(ActivityType type) => _begun.GetValueOrDefault(type) is { timeParam: { } time }
        && (time.lastTime == 0 ? IsNow(time.startDate, GetTimeActivityEndDate(type)) : SteadyClock.Now <= GetTimeActivityEndDate(type));

    public bool IsNoLimitHeartAvailable() => IsTimeActivityAvailable(ActivityType.NOLIMIT_HEART);

    public bool IsNoLimitChallengeAvailable() => IsTimeActivityAvailable(ActivityType.NOLIMIT_CHALLENGE);

    public DateTime GetTimeActivityEndDate(ActivityType type) => _begun.TryGetValue(type, out Activity? activity) ? _endOfId[activity.id] : default;

    public bool HasNewActivity() => GetOpenedActivitiesData().Exists(row => IsNewActivity(row.id));

    public bool IsNewActivity(int id) => GetActivityData(id) is not null && _seen[id - 1] == 0;

    public void SetActivityNotNew(int id)
    {
        if (IsNewActivity(id))
        {
            _seen[id - 1] = 1;
        }
    }

    internal static bool IsNow(DateTime from, DateTime to) => from <= GlobalVars.TimeNow && GlobalVars.TimeNow <= to;

    private static Dictionary<int, DateTime> ReadEnds()
    {
        var ends = new Dictionary<int, DateTime>();
        foreach (string entry in SavedEnds.Value.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(',') is [string number, string date]
                && int.TryParse(number, CultureInfo.InvariantCulture, out int id)
                && DateTime.TryParseExact(date, DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime end))
            {
                ends[id] = end;
            }
            else
            {
                SavedEnds.KeepAside();
            }
        }

        return ends;
    }

    private void Start(int id, ActivityTimeParam time)
    {
        _endOfId[id] = time.lastTime == 0 ? time.endDate : SteadyClock.Later(SteadyClock.Now, time.lastTime);
        SavedEnds.Value = string.Concat(_endOfId.Select(end => $"{end.Key},{end.Value.ToString(DateForm, CultureInfo.InvariantCulture)}|"));
    }
}
