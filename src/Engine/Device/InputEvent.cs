using System.Numerics;
using System.Text;

namespace Engine.Device;

/// <summary>One thing that a person did with mouse or keyboard.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>Where the mouse was, in pixels from the window's left top corner.</summary>
    public Vector2 Position { get; init; }

    /// <summary>0 left, 1 right, 2 middle.</summary>
    public int Button { get; init; }

    /// <summary>Notches; up is positive.</summary>
    public float Wheel { get; init; }

    public Key Key { get; init; }

    public bool Shift { get; init; }

    /// <summary>Control, or the command key where that is the custom.</summary>
    public bool Control { get; init; }

    public Rune Text { get; init; }
}
