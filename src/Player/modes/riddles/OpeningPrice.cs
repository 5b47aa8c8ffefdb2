namespace Game.Modes;

/// <summary>What it costs not to wait for a box: the longer the wait, the cheaper its hours.</summary>
public static class OpeningPrice
{
    /// <summary>In coins. An hour that has begun counts.</summary>
    public static int Of(int secondsLeft) => (int)Math.Ceiling(secondsLeft / (double)TimeSpan.SecondsPerHour) switch
    {
        <= 24 and var hours => 4 * hours,
        <= 96 and var hours => (2 * hours) + 48,
        var hours => hours + 144,
    };
}
