namespace Foundation;

/// <summary>The length of a tick, the unit in which all logic runs.</summary>
public static class Ticks
{
    public const int PerSecond = 50;
    public const int Milliseconds = 20;
    public const double Seconds = 0.02;

    public static double ToSeconds(long ticks) => ticks * Milliseconds / 1000.0;

    public static int FromSeconds(double seconds) => (int)Math.Round(seconds * PerSecond);
}
