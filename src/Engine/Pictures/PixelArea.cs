namespace Engine.Pictures;

/// <summary>A rectangle of a page, counted from its top left corner.</summary>
public readonly record struct PixelArea(int X, int Y, int Width, int Height);
