using System.Globalization;

namespace Engine.Device;

/// <summary>Where on the desktop a window stands and how large it is, in the desktop's own units.</summary>
/// <param name="Maximised">It fills what the desktop leaves free; the rest is where it goes when it no longer does.</param>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool Maximised = false)
{
    public (int Width, int Height) Size => (Width, Height);

    /// <summary>Null for what <see cref="ToString"/> hasn't written.</summary>
    public static WindowPlace? Parse(string text)
    {
        string[] parts = text.Trim().Split(' ');
        int[] numbers = [.. parts.Take(4).Select(part => int.TryParse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        return numbers is [int x, int y, > 0 and int width, > 0 and int height] ? new WindowPlace(x, y, width, height, parts is [_, _, _, _, nameof(Maximised)]) : null;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height}{(Maximised ? $" {nameof(Maximised)}" : "")}");

    /// <summary>A hand can reach its upper edge there, and it isn't larger than that monitor, which may be another one than last time.</summary>
    public bool FitsOn(WindowPlace monitor)
    {
        int middle = X + (Width / 2);
        return middle >= monitor.X && middle < monitor.X + monitor.Width
            && Y >= monitor.Y && Y < monitor.Y + monitor.Height
            && Width <= monitor.Width && Height <= monitor.Height;
    }
}
