namespace Game.App;

/// <summary>Seconds as every countdown writes them, "03:07:09". Days count as hours. In <c>Label.Write</c> it makes no garbage.</summary>
/// <param name="ShowHours">Off, hours are only written while there are some.</param>
public readonly record struct ClockTime(long Seconds, bool ShowHours = true) : ISpanFormattable
{
    /// <summary>The whole seconds that are left; none of what is over.</summary>
    public static ClockTime Of(TimeSpan left) => new(Math.Max((long)left.TotalSeconds, 0));

    public bool TryFormat(Span<char> destination, out int charsWritten, ReadOnlySpan<char> format, IFormatProvider? provider)
    {
        (long hours, long rest) = Math.DivRem(Seconds, TimeSpan.SecondsPerHour);
        (long minutes, long seconds) = Math.DivRem(rest, TimeSpan.SecondsPerMinute);
        return ShowHours || hours > 0
            ? destination.TryWrite($"{hours:D2}:{minutes:D2}:{seconds:D2}", out charsWritten)
            : destination.TryWrite($"{minutes:D2}:{seconds:D2}", out charsWritten);
    }

    public string ToString(string? format, IFormatProvider? formatProvider) => ToString();

    public override string ToString() => $"{this}";
}
