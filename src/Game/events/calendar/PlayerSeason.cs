using Game.Config;

namespace Game.Events;

/// <summary>
/// A season as one player has it: it begins with their first look within its days, and lasts its full length from then.
/// The save is written only when it begins and when it has run out.
/// </summary>
/// <param name="key">Under which the beginning is saved.</param>
/// <param name="ranOut">Is told once, by the look that finds it over. The next look may begin it anew.</param>
public sealed class PlayerSeason(string key, Season season, Action? ranOut = null)
{
    /// <summary>None while it isn't open.</summary>
    public DateTime? OpenDate { get; private set; } = DB.GetDate(key) is var saved && saved != default ? saved : null;

    /// <summary>Zero while it is closed.</summary>
    public TimeSpan TimeLeft()
    {
        DateTime now = Season.Now;
        if (OpenDate is null)
        {
            if (!season.Holds(now))
            {
                return TimeSpan.Zero;
            }

            OpenDate = now;
            DB.SetDate(key, now);
        }

        TimeSpan left = season.Length - (now - OpenDate.Value);
        if (left >= TimeSpan.Zero)
        {
            return left;
        }

        OpenDate = null;
        DB.DeleteKey(key);
        ranOut?.Invoke();
        return TimeSpan.Zero;
    }
}
