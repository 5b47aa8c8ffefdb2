namespace Engine.Ui;

/// <summary>
/// Along one axis: which stretch of a widget shows which stretch of its picture, both in design units from
/// the left or the bottom.
/// </summary>
internal readonly record struct Stretch(float From, float To, float PictureFrom, float PictureTo)
{
    public bool IsEmpty => To <= From;

    /// <summary>The first border, the middle and the last border. Borders shrink only when there is no room for them.</summary>
    public static void Slice(Span<Stretch> into, float size, float pictureSize, float first, float last)
    {
        float scale = Math.Min(1, size / Math.Max(first + last, 1));
        float middle = first * scale;
        float end = size - (last * scale);
        into[0] = new Stretch(0, middle, 0, first);
        into[1] = new Stretch(middle, end, first, pictureSize - last);
        into[2] = new Stretch(end, size, pictureSize - last, pictureSize);
    }

    public Stretch Mirrored(float size) => new(size - To, size - From, PictureTo, PictureFrom);

    /// <summary>What remains of it between two places.</summary>
    public Stretch Between(float low, float high)
    {
        if (IsEmpty)
        {
            return this;
        }

        float scale = (PictureTo - PictureFrom) / (To - From);
        float from = Math.Max(From, low);
        float to = Math.Min(To, high);
        return new Stretch(from, to, PictureFrom + ((from - From) * scale), PictureTo + ((to - To) * scale));
    }
}
