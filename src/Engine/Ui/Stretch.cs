namespace Engine.Ui;

/// <summary>
/// Along one axis: which stretch of a widget shows which stretch of its picture, both in design units from
/// the left or the bottom.
/// </summary>
internal readonly record struct Stretch(float From, float To, float PictureFrom, float PictureTo)
{
    public bool IsEmpty => To <= From;

    /// <summary>The first border, the middle and the last border. Borders shrink only when there is no room for them.</summary>
    public static void Slice(Span<Stretch> into, float from, float to, float pictureSize, float first, float last)
    {
        float scale = Math.Min(1, (to - from) / Math.Max(first + last, 1));
        float middle = from + (first * scale);
        float end = to - (last * scale);
        into[0] = new Stretch(from, middle, 0, first);
        into[1] = new Stretch(middle, end, first, pictureSize - last);
        into[2] = new Stretch(end, to, pictureSize - last, pictureSize);
    }

    /// <summary>Shows the other side of the picture.</summary>
    public Stretch Mirrored(float pictureSize) =>
        new(From, To, pictureSize - PictureFrom, pictureSize - PictureTo);
}
