namespace Tools.Years;

/// <summary>What the machines' clocks show: not always the truth, and not everywhere the same.</summary>
internal sealed partial class Year
{
    /// <summary>Hours ahead of UTC.</summary>
    private static readonly double[] Places = [-10, -5, 0, 1, 5.5, 9, 13];

    /// <summary>How far the clock is from the truth.</summary>
    private TimeSpan _wrong;

    /// <summary>Summer time begins or ends while the game runs.</summary>
    public void ChangeClocks()
    {
        Life.Machine.HasSummerTime = !Life.Machine.HasSummerTime;
        Life.Zone += TimeSpan.FromHours(Life.Machine.HasSummerTime ? 1 : -1);
    }

    /// <summary>Now and then the clock is set wrong, and right again.</summary>
    /// <returns>By how much it leaps now.</returns>
    private TimeSpan SetClock()
    {
        if (!_hasWrongClocks || _quietVisits > 0 || Chance.Next(8) > 0)
        {
            return TimeSpan.Zero;
        }

        TimeSpan before = _wrong;
        _wrong = before == TimeSpan.Zero ? TimeSpan.FromHours(Pick([1, 30, 24 * 20, 24 * 400]) * (Chance.NextDouble() - 0.5) * 2) : TimeSpan.Zero;
        return _wrong - before;
    }

    /// <summary>Now and then the player takes the machine along.</summary>
    private void Travel()
    {
        if (_travels && _quietVisits == 0 && Chance.Next(8) == 0)
        {
            Life.Machine.HasSummerTime = false;
            Life.Zone = TimeSpan.FromHours(Pick(Places));
        }
    }
}
