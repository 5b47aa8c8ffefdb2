using System.Globalization;

namespace Game.App;

/// <summary>Seconds as every countdown writes them, "03:07:09". Days count as hours.</summary>
/// <param name="ShowHours">Off, hours are only written while there are some.</param>
public readonly record struct ClockTime(long Seconds, bool ShowHours = true) : ISpanFormattable
{
    /// <summary>The whole seconds that are left; none of what is over.</summary>
    public static ClockTime Of(TimeSpan left) => new(Math.Max((long)left.TotalSeconds, 0));

    public bool TryFormat(Span<char> destination, out int charsWritten, ReadOnlySpan<char> format, IFormatProvider? provider)
    {
        (long hours, long rest) = Math.DivRem(Seconds, TimeSpan.SecondsPerHour);
        (long minutes, long seconds) = Math.DivRem(rest, TimeSpan.SecondsPerMinute);
        charsWritten = 0;
        return ((!ShowHours && hours == 0) || TryAppend(destination, ref charsWritten, hours, ":"))
            && TryAppend(destination, ref charsWritten, minutes, ":")
            && TryAppend(destination, ref charsWritten, seconds, "");
    }

    public string ToString(string? format, IFormatProvider? formatProvider) => ToString();

    public override string ToString() => $"{this}";

    private static bool TryAppend(Span<char> text, ref int length, long number, string separator)
    {
        bool fits = number.TryFormat(text[length..], out int digits, "D2", CultureInfo.InvariantCulture) && separator.TryCopyTo(text[(length + digits)..]);
        length += digits + separator.Length;
        return fits;
    }
}
