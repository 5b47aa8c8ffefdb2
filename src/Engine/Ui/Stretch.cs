namespace Engine.Ui;

/// <summary>
/// Along one axis: which stretch of a widget shows which stretch of its picture, both in design units from
/// the left or the bottom.
/// </summary>
internal readonly record struct Stretch(float From, float To, float PictureFrom, float PictureTo)
{
    public bool IsEmpty => To <= From;
}
