using System.Globalization;

namespace Engine.Device;

/// <summary>Where on the desktop a window stands and how large it is, in the desktop's own units.</summary>
/// <param name="Maximised">It fills what the desktop leaves free; the rest is where it goes when it no longer does.</param>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool Maximised = false)
{
    /// <summary>A window whose sides are shorter can hardly be found again, let alone played in.</summary>
    private const int Smallest = 100;

    /// <summary>How much of a monitor a window takes by itself; the rest is for bars and its frame.</summary>
    private const double Comfortable = 0.85;

    public (int Width, int Height) Size => (Width, Height);

    /// <summary>As large as is comfortable.</summary>
    /// <param name="wide">Unless the monitor is upright.</param>
    public static WindowPlace New(WindowPlace monitor, bool wide) =>
        InTheMiddle(monitor, wide && monitor.Width > monitor.Height ? Window.WideSize : Window.UprightSize, largest: double.MaxValue);

    /// <summary>Null for what <see cref="ToString"/> hasn't written, and for a window that is too small.</summary>
    public static WindowPlace? Parse(string text)
    {
        string[] parts = text.Trim().Split(' ');
        int[] numbers = [.. parts.Take(4).Select(part => int.TryParse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        return numbers is [int x, int y, >= Smallest and int width, >= Smallest and int height] ? new WindowPlace(x, y, width, height, parts is [_, _, _, _, nameof(Maximised)]) : null;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height}{(Maximised ? $" {nameof(Maximised)}" : "")}");

    /// <summary>Smaller, if it has to be, but in its own shape.</summary>
    public WindowPlace MovedTo(WindowPlace monitor) => InTheMiddle(monitor, Size, largest: 1) with { Maximised = Maximised };

    /// <summary>A hand can reach its upper edge there, and it isn't larger than that monitor, which may be another one than last time.</summary>
    public bool FitsOn(WindowPlace monitor)
    {
        int middle = X + (Width / 2);
        return middle >= monitor.X && middle < monitor.X + monitor.Width
            && Y >= monitor.Y && Y < monitor.Y + monitor.Height
            && Width <= monitor.Width && Height <= monitor.Height;
    }

    private static WindowPlace InTheMiddle(WindowPlace monitor, (int Width, int Height) size, double largest)
    {
        double scale = Math.Min(largest, Comfortable * Math.Min(monitor.Width / (double)size.Width, monitor.Height / (double)size.Height));
        int width = (int)(size.Width * scale);
        int height = (int)(size.Height * scale);
        return new WindowPlace(monitor.X + ((monitor.Width - width) / 2), monitor.Y + ((monitor.Height - height) / 2), width, height);
    }
}
