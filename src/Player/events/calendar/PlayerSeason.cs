using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>
/// A season as one player has it: it begins with their first look within its days, and lasts its full length from then.
/// The save is written only when it begins and when it has run out.
/// </summary>
/// <param name="key">Under which the beginning is saved.</param>
/// <param name="ranOut">Is told once, by the look that finds it over, when it had begun. The next look may begin it anew.</param>
public sealed class PlayerSeason(string key, Season season, Action<DateTime>? ranOut = null)
{
    private DateTime? _begun = DB.GetDate(key) is var saved && saved != default ? saved : null;

    /// <summary>None while it isn't open.</summary>
    public DateTime? OpenDate => LiesAhead ? null : _begun;

    /// <summary>It began by a clock that was wrong, and counts for nothing until that day comes. A journey to the west leads back by less.</summary>
    public bool LiesAhead => _begun > GlobalVars.TimeNow.AddDays(1);

    /// <summary>Zero while it is closed.</summary>
    public TimeSpan TimeLeft()
    {
        DateTime now = GlobalVars.TimeNow;
        if (OpenDate is not { } begun)
        {
            if (!season.Holds(now))
            {
                return TimeSpan.Zero;
            }

            _begun = begun = now;
            DB.SetDate(key, now);
        }

        TimeSpan left = season.Length - (now - begun);
        if (left >= TimeSpan.Zero)
        {
            return left;
        }

        _begun = null;
        DB.DeleteKey(key);
        ranOut?.Invoke(begun);
        return TimeSpan.Zero;
    }
}
