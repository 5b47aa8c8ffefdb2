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
    private BlendedFloat _part = new(1);

    public bool IsNone => _height.Value == 0 && _scale.Value == 1 && _part.Value == 1;

    public void Set(float height, float scale, long tick)
    {
        _height.Set(height, tick);
        _scale.Set(scale, tick);
    }

    /// <summary>How much of it has grown by now, beside all else.</summary>
    public void SetPart(float part, long tick) => _part.Set(part, tick);

    public Matrix4x4 At(long tick, float blend)
    {
        float scale = _scale.At(tick, blend) * _part.At(tick, blend);
        var matrix = Matrix4x4.CreateScale(scale, scale, 1);
        matrix.M42 = _height.At(tick, blend);
        return matrix;
    }
}
