using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Makes its object so large that its widget just covers the screen, whatever the screen's shape. All that
/// lies on the picture keeps its place there. The widget's pivot says which part is never cut off.
/// </summary>
public sealed class Cover : Arranged
{
    /// <summary>What stands so high above the pivot is seen in a very wide window too, at the cost of what lies lowest.</summary>
    public float Head { get; set; }

    /// <summary>From 0 to 1: looks to the left, as far as the picture is cut off there, and comes nearer the more that is.</summary>
    public float Turn { get; set; }

    protected internal override void Arrange()
    {
        if (Node.Get<Widget>() is not { Width: > 0, Height: > 0 } widget)
        {
            return;
        }

        Bounds screen = Bounds.OfScreen(Node.Parent!);
        float scale = Math.Max(screen.Size.X / widget.Width, screen.Size.Y / widget.Height);
        scale *= 1 + (Turn * CutOff() / screen.Size.X);
        float sunk = Math.Max(0, (Head * scale) - screen.Size.Y);
        Vector2 pivot = widget.Pivot.FromLeftTop();
        Node.Scale = new Vector3(scale, scale, 1);
        Node.Position = new Vector3(screen.Min.X + (pivot.X * screen.Size.X) + (Turn * CutOff()), screen.Max.Y - (pivot.Y * screen.Size.Y) - sunk, Node.Position.Z);

        float CutOff() => ((widget.Width * scale) - screen.Size.X) / 2;
    }
}
