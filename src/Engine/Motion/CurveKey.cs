namespace Engine.Motion;

/// <summary>A point of a curve, and how steeply the curve comes in and goes out.</summary>
public readonly record struct CurveKey(float Time, float Value, float In, float Out);
