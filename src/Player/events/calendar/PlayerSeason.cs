using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>
/// A season as one player has it: it begins with their first look within its days, and lasts its full length from then.
/// The save is written only when it begins and when it has run out.
/// </summary>
/// <param name="ranOut">Is told once, at its end, when it had begun.</param>
public sealed class PlayerSeason(Saved<DateTime> beginning, Season season, Action<DateTime>? ranOut = null)
{
    private DateTime? _begun = beginning.Value is var saved && saved != default ? saved : null;

    /// <summary>None while it isn't open.</summary>
    public DateTime? OpenDate => LiesAhead ? null : _begun;

    /// <summary>It began by a clock that was wrong, and counts for nothing until that day comes. A journey to the west leads back by less.</summary>
    public bool LiesAhead => _begun > GlobalVars.TimeNow.AddDays(1);

    /// <summary>Zero while it is closed.</summary>
    public TimeSpan TimeLeft => Left is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    private TimeSpan? Left => season.Length - (GlobalVars.TimeNow - OpenDate);

    /// <summary>For a look at the calendar within its days, unless it has begun.</summary>
    public void Begin()
    {
        if (OpenDate is null && season.Holds(GlobalVars.TimeNow))
        {
            _begun = GlobalVars.TimeNow;
            beginning.Value = GlobalVars.TimeNow;
        }
    }

    /// <summary>For a look at the calendar once it has run out. It can begin anew after that.</summary>
    public void EndIfOver()
    {
        if (OpenDate is { } begun && Left < TimeSpan.Zero)
        {
            _begun = null;
            beginning.Delete();
            ranOut?.Invoke(begun);
        }
    }
}
