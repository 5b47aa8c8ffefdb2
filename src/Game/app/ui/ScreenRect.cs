namespace Game.App;

/// <summary>
/// A part of the screen in design units. (0, 0) is the left top corner of the screen, and y points up, so
/// places on the screen have a negative one; X and Y are the rectangle's own left top corner.
/// </summary>
public readonly record struct ScreenRect(float X, float Y, float Width, float Height);
