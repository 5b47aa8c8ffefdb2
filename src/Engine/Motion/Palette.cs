using Engine.Drawing;
using Foundation;

namespace Engine.Motion;

/// <summary>A few colours in a row, written with blanks between.</summary>
public sealed class Palette(params Rgba[] colors)
{
    public static readonly Palette White = new(Rgba.White);

    public bool IsWhite => colors.Length == 1 && colors[0] == Rgba.White;

    public static Palette Parse(string text) =>
        new(Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Rgba.Parse));

    public Rgba Pick(MyRandom random) => colors[random.Next(0, colors.Length)];

    /// <summary>Passes through all colours while <paramref name="t"/> goes from 0 to 1.</summary>
    public Rgba At(float t)
    {
        float place = Math.Clamp(t, 0, 1) * (colors.Length - 1);
        int i = (int)place;
        return i == colors.Length - 1 ? colors[i] : Rgba.Lerp(colors[i], colors[i + 1], place - i);
    }
}
