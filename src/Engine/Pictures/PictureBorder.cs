namespace Engine.Pictures;

/// <summary>How far the corners and edges of a nine-slice picture reach inwards, in design units.</summary>
public readonly record struct PictureBorder(float Left, float Top, float Right, float Bottom);
