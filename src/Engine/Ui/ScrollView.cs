using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Lets a finger move what lies in a clipping <see cref="Panel"/>. The panel's object moves and its clip
/// moves against it, so that the visible window stands still.
/// </summary>
public sealed class ScrollView : Component
{
    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Stays where it is, whatever a finger does.</summary>
    public bool Locked { get; set; }

    /// <summary>How far the visible window has moved over the content from where it was created.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Back to the start of the content, at once.</summary>
    public void Reset() => Offset = Vector2.Zero;
}
