using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>Shrinks its object where the screen is too narrow or too low for it.</summary>
public sealed class Fit : Arranged
{
    /// <summary>The room that the object needs at its full size.</summary>
    public float Width { get; set; } = DesignScreen.WidthWhenNarrow;

    /// <summary>0 where any height will do.</summary>
    public float Height { get; set; }

    protected internal override void Arrange()
    {
        Vector2 screen = Bounds.OfScreen(Node.Parent!).Size;
        float scale = Math.Min(Math.Min(1, screen.X / Width), screen.Y / Height);
        Node.Scale = new Vector3(scale, scale, 1);
    }
}
