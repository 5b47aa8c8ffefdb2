using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Writes a time that runs out into the label of its object, without garbage. The part "Countdown" also keeps its digits from jittering.</summary>
public sealed class Countdown : Component
{
    private long _shown = -1;

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Off, hours are only shown while there are some.</summary>
    public bool ShowHours { get; set; } = true;

    /// <summary>Two days and more are written as days and hours. Off, days count as hours.</summary>
    public bool ShowDays { get; set; }

    /// <summary>Is asked in each tick. Without it the label stays as <see cref="Show"/> left it.</summary>
    public Func<TimeSpan>? Left
    {
        get;
        set
        {
            field = value;
            OnTick();
        }
    }

    /// <summary>Is told of each second of the last minute.</summary>
    public Action? LastMinuteBeat { get; set; }

    /// <summary>A second that has begun still counts.</summary>
    public void Show(TimeSpan left)
    {
        long whole = (long)Math.Ceiling(Math.Max(left.TotalSeconds, 0));
        bool inDays = ShowDays && whole >= 2 * TimeSpan.SecondsPerDay;
        whole -= inDays ? whole % TimeSpan.SecondsPerHour : 0;
        if (whole == _shown)
        {
            return;
        }

        if (whole is > 0 and <= TimeSpan.SecondsPerMinute)
        {
            LastMinuteBeat?.Invoke();
        }

        _shown = whole;
        if (inDays)
        {
            (long days, long hours) = Math.DivRem(whole / TimeSpan.SecondsPerHour, TimeSpan.HoursPerDay);
            Node.Get<Label>()?.SetKey("CountdownDays", days, hours);
        }
        else
        {
            new ClockTime(whole, ShowHours).WriteTo(Node.Get<Label>());
        }
    }

    protected override void OnEnable() => OnTick();

    protected override void OnTick()
    {
        if (Left is not null)
        {
            Show(Left());
        }
    }
}
