using System.Numerics;
using Engine.Drawing;

namespace Engine.Scenes;

/// <summary>
/// How far from its place an object is drawn, with all below it. Layout, tweens and fingers don't notice,
/// so a button can sink under a finger whatever else moves it.
/// </summary>
internal sealed class Displacement
{
    private BlendedFloat _height;
    private BlendedFloat _scale = new(1);

    public bool IsNone { get; private set; } = true;

    public void Set(float height, float scale, long tick)
    {
        _height.Set(height, tick);
        _scale.Set(scale, tick);
        IsNone = height == 0 && scale == 1;
    }

    public Matrix4x4 At(long tick, float blend)
    {
        float scale = _scale.At(tick, blend);
        var matrix = Matrix4x4.CreateScale(scale, scale, 1);
        matrix.M42 = _height.At(tick, blend);
        return matrix;
    }
}
