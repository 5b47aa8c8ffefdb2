using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>
/// For all that runs out or comes back with time, and for what each day gives once. It never goes back: when the
/// machine's clock does, this one goes on from where it was, so nothing is prolonged and nothing stops. When that clock
/// leaps forward again by as much, both agree once more, so nothing is given twice. Until then it may be months ahead,
/// so it can't say which day it is: seasons and dates ask <see cref="GlobalVars.TimeNow"/>, weekdays the <see cref="Calendar"/>.
/// </summary>
public sealed class SteadyClock
{
    /// <summary>No two places on earth have dates that are further apart. What is, comes of damage or of a wrong date.</summary>
    public const int MostDaysApart = 2;

    /// <summary>More than this between two looks is saved at once, with what the time has brought.</summary>
    private const long Leap = 10 * TimeSpan.TicksPerSecond;

    private static readonly Saved<long> SavedSeen = new("SteadyClockSeen", 0);
    private static readonly Saved<long> SavedLead = new("SteadyClockLead", 0);
    private static readonly Saved<long> SavedDay = new("SteadyClockDay", 0);
    private static readonly Saved<long> SavedDate = new("SteadyClockDate", 0);

    /// <summary>The machine's clock at the last look.</summary>
    private long _seen = Sane(SavedSeen.Value);

    /// <summary>How far this clock is ahead of the machine's.</summary>
    private long _lead = Sane(SavedLead.Value);

    /// <summary>The latest that has begun.</summary>
    private DateTime _day = new DateTime(Sane(SavedDay.Value)).Date;

    /// <summary>The same by the machine's clock.</summary>
    private DateTime _date = new DateTime(Sane(SavedDate.Value)).Date;

    private SteadyClock() => Only<SteadyClock>.Set(this);

    public static DateTime UtcNow
    {
        get
        {
            SteadyClock clock = Read();
            return new DateTime(clock._seen + clock._lead, DateTimeKind.Utc);
        }
    }

    /// <summary>How far the player's own time is ahead of UTC.</summary>
    public static TimeSpan Zone => TimeSpan.FromMinutes(Math.Round((GlobalVars.TimeNow - GlobalVars.TimeUtcNow).TotalMinutes));

    /// <summary>The same as the player's own time.</summary>
    public static DateTime Now => UtcNow + Zone;

    /// <summary>The day for what each day gives once. Whoever travels back into yesterday still has the same, until tomorrow comes.</summary>
    public static DateTime Today => Latest(Now.Date, ref Only<SteadyClock>.Needed._day, SavedDay);

    /// <summary>
    /// The calendar for what has its own weekdays. For who comes back into yesterday, by plane or because the date was wrong, it stands
    /// still at the last midnight until that comes again: what was over stays over, and what has begun goes on.
    /// </summary>
    public static DateTime Calendar
    {
        get
        {
            DateTime date = Latest(GlobalVars.TimeNow.Date, ref Read()._date, SavedDate);
            return date > GlobalVars.TimeNow ? date : GlobalVars.TimeNow;
        }
    }

    /// <summary>Zero once it has passed.</summary>
    public static TimeSpan Until(DateTime end) => TimeSpan.FromTicks(Math.Max(end.Ticks - UtcNow.Ticks, 0));

    /// <summary>When this clock comes to a moment of the calendar.</summary>
    public static DateTime At(DateTime moment) => moment.AddTicks(Read()._lead);

    /// <summary>No number from a table or the save leads beyond the calendar.</summary>
    public static DateTime Later(DateTime from, double minutes) =>
        minutes < (DateTime.MaxValue - from).TotalMinutes ? from.AddMinutes(Math.Max(minutes, 0)) : DateTime.MaxValue;

    /// <summary>Goes with the play time, so that a countdown itself writes nothing.</summary>
    public static void SaveRunning() => Only<SteadyClock>.Instance?.Save();

    /// <summary>Two of these still add up to a date.</summary>
    private static long Sane(long ticks) => ticks > 0 && ticks < DateTime.MaxValue.Ticks / 3 ? ticks : 0;

    private static DateTime Latest(DateTime date, ref DateTime latest, Saved<long> saved)
    {
        if (date > latest || date.AddDays(MostDaysApart) < latest)
        {
            latest = date;
            saved.Value = date.Ticks;
        }

        return latest;
    }

    private static SteadyClock Read()
    {
        SteadyClock clock = Only<SteadyClock>.Instance ?? new SteadyClock();
        clock.Look();
        return clock;
    }

    private void Save()
    {
        SavedSeen.Value = _seen;
        SavedLead.Value = _lead;
    }

    private void Look()
    {
        long now = GlobalVars.TimeUtcNow.Ticks;
        long passed = now - _seen;
        long lead = passed < 0 ? _lead - passed : passed >= _lead ? 0 : _lead;
        if (passed < -TimeSpan.TicksPerSecond)
        {
            Log.Info("The clock was set back", ("seconds", -passed / TimeSpan.TicksPerSecond));
        }

        bool hasLeapt = lead != _lead || passed > Leap;
        _seen = now;
        _lead = lead;
        if (hasLeapt)
        {
            Save();
        }
    }
}
