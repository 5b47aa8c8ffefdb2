namespace Engine.Ui;

/// <summary>
/// Along one axis: which stretch of a widget shows which stretch of its picture, both in design units from
/// the left or the bottom.
/// </summary>
internal readonly record struct Stretch(float From, float To, float PictureFrom, float PictureTo)
{
    public bool IsEmpty => To <= From;

    /// <summary>The same with only a part of the picture in place of the whole.</summary>
    public Stretch InPart(float start, float part) =>
        this with { PictureFrom = start + (PictureFrom * part), PictureTo = start + (PictureTo * part) };
}
