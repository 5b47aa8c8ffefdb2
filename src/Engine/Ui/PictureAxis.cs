using Engine.Pictures;

namespace Engine.Ui;

/// <summary>
/// How a picture is laid over a widget along one axis. One with borders keeps them and stretches what is
/// between; any other is stretched as a whole.
/// </summary>
internal readonly record struct PictureAxis(float Size, bool IsSliced, float FirstBorder, float LastBorder, float FirstOverhang, float LastOverhang)
{
    /// <summary>With what hangs over.</summary>
    public float FullSize => Size + FirstOverhang + LastOverhang;

    public static PictureAxis Across(Picture picture) =>
        new(picture.Width, picture.IsSliced, picture.Border.Left, picture.Border.Right, picture.Overhang.Left, picture.Overhang.Right);

    public static PictureAxis Up(Picture picture) =>
        new(picture.Height, picture.IsSliced, picture.Border.Bottom, picture.Border.Top, picture.Overhang.Bottom, picture.Overhang.Top);

    /// <summary>
    /// Covers the part of a widget between <paramref name="low"/> and <paramref name="high"/>, from 0 to 1: a
    /// picture with borders is squeezed into it, any other is cut off there.
    /// </summary>
    public Span<Stretch> Lay(Span<Stretch> into, float size, float low, float high)
    {
        if (!IsSliced)
        {
            float scale = size / Size;
            float start = -FirstOverhang * scale;
            float full = FullSize * scale;
            into[0] = new Stretch(start + (low * full), start + (high * full), low * FullSize, high * FullSize);
            return into[..1];
        }

        float from = (low * size) - FirstOverhang;
        float to = (high * size) + LastOverhang;
        float first = FirstOverhang + FirstBorder;
        float last = LastOverhang + LastBorder;

        // Where there is little room all of it shrinks alike. A middle that is squeezed more than its borders is seen as a blurred line.
        float room = Math.Min(1, (to - from) / Math.Max(FullSize, 1));
        into[0] = new Stretch(from, from + (first * room), 0, first);
        into[1] = new Stretch(from + (first * room), to - (last * room), first, FullSize - last);
        into[2] = new Stretch(to - (last * room), to, FullSize - last, FullSize);
        return into[..3];
    }

    /// <summary>The same with the picture's other side first.</summary>
    public Span<Stretch> LayFlipped(Span<Stretch> into, float size, float low, float high)
    {
        Span<Stretch> laid = Lay(into, size, 1 - high, 1 - low);
        foreach (ref Stretch stretch in laid)
        {
            stretch = stretch with { From = size - stretch.To, To = size - stretch.From, PictureFrom = stretch.PictureTo, PictureTo = stretch.PictureFrom };
        }

        return laid;
    }
}
