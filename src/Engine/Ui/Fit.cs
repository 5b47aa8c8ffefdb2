using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>Shrinks its object where the screen is too narrow for it.</summary>
public sealed class Fit : Arranged
{
    /// <summary>The room that the object needs at its full size.</summary>
    public float Width { get; set; } = DesignScreen.WidthWhenNarrow;

    protected internal override void Arrange()
    {
        float scale = Math.Min(1, Bounds.OfScreen(Node.Parent!).Size.X / Width);
        Node.Scale = new Vector3(scale, scale, 1);
    }
}
