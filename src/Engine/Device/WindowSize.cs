using System.Globalization;

namespace Engine.Device;

/// <summary>The size of a window as people write it. The window system would die of one that is too large.</summary>
public static class WindowSize
{
    private const int LongestSide = 8192;

    /// <param name="refuse">Makes what is thrown when no window can have that size.</param>
    public static (int Width, int Height) Parse(string text, Func<string, Exception> refuse) =>
        text.Split('x') is [string first, string second] && SideOf(first) is { } width && SideOf(second) is { } height
            ? (width, height)
            : throw refuse($"'{text}' is no size; write it like 640x1136, with sides from 1 to {LongestSide}");

    private static int? SideOf(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int side) && side is > 0 and <= LongestSide ? side : null;
}
