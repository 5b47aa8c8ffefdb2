namespace Tools.Years;

/// <summary>What the player's machines take for the time: not always the truth, and not everywhere the same.</summary>
/// <param name="goWrong">Some players set their clocks.</param>
/// <param name="travel">Some take their machines along.</param>
internal sealed class Clocks(Life life, Random chance, bool goWrong, bool travel)
{
    /// <summary>Hours ahead of UTC.</summary>
    private static readonly double[] Places = [-10, -5, 0, 1, 5.5, 9, 13];

    private static readonly int[] HoursWrong = [1, 30, 24 * 20, 24 * 400];

    /// <summary>How far they are from the truth.</summary>
    private TimeSpan _wrong;

    public bool AreRight => _wrong == TimeSpan.Zero;

    /// <summary>Summer time begins or ends while the game runs.</summary>
    public void Change()
    {
        life.Machine.HasSummerTime = !life.Machine.HasSummerTime;
        life.Zone += TimeSpan.FromHours(life.Machine.HasSummerTime ? 1 : -1);
    }

    /// <summary>Now and then they are set wrong, and right again.</summary>
    /// <returns>By how much they leap now.</returns>
    public TimeSpan Set()
    {
        if (!goWrong || chance.Next(8) > 0)
        {
            return TimeSpan.Zero;
        }

        TimeSpan before = _wrong;
        _wrong = AreRight ? TimeSpan.FromHours(HoursWrong[chance.Next(HoursWrong.Length)] * (chance.NextDouble() - 0.5) * 2) : TimeSpan.Zero;
        return _wrong - before;
    }

    /// <summary>Now and then the machine is taken to another place.</summary>
    public void Travel()
    {
        if (travel && chance.Next(8) == 0)
        {
            life.Machine.HasSummerTime = false;
            life.Zone = TimeSpan.FromHours(Places[chance.Next(Places.Length)]);
        }
    }
}
