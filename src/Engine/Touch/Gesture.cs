using System.Numerics;

namespace Engine.Touch;

/// <summary>What a finger did, for those who listen to the whole screen: the board, the map.</summary>
/// <param name="Finger">0 is the first finger, or the mouse's left button.</param>
/// <param name="Pixel">From the window's left bottom corner, y up.</param>
/// <param name="Point">In design units from the left top corner, y down.</param>
/// <param name="OverWidget">The finger came down on a widget, or one lies under it now.</param>
public readonly record struct Gesture(int Finger, Vector2 Pixel, Vector2 Point, bool OverWidget);
