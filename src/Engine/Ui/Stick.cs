using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Keeps a widget, or the visible part of a panel, at a distance from edges of its parent or of the screen.
/// Opposite edges together stretch it; along an axis without a distance it stays free.
/// </summary>
public sealed class Stick : Arranged
{
    public StickTo To { get; set; }

    public float? Left { get; set; }

    public float? Right { get; set; }

    public float? Top { get; set; }

    public float? Bottom { get; set; }

    /// <summary>Stretched from the left to the right it gets no wider, and stays in the middle.</summary>
    public float MostWidth { get; set; } = float.PositiveInfinity;

    protected internal override void Arrange()
    {
        Bounds room = Room();
        var scale = new Vector2(Node.Scale.X, Node.Scale.Y);
        if (scale.X == 0 || scale.Y == 0)
        {
            return;
        }

        Vector2 min = room.Min + new Vector2(Left ?? 0, Bottom ?? 0);
        Vector2 max = room.Max - new Vector2(Right ?? 0, Top ?? 0);
        float spare = Math.Max(0, max.X - min.X - MostWidth) / 2;
        min.X += spare;
        max.X -= spare;
        Vector2 size = Vector2.Max((max - min) / scale, Vector2.Zero);
        Resize(Left is null || Right is null ? null : size.X, Top is null || Bottom is null ? null : size.Y);

        // The place of the whole follows from that of its edges.
        Bounds own = Bounds.OfNode(Node);
        min -= own.Min * scale;
        max -= own.Max * scale;
        Vector3 at = Node.Position;
        Node.Position = new Vector3(
            Left is not null ? min.X : Right is not null ? max.X : at.X,
            Bottom is not null ? min.Y : Top is not null ? max.Y : at.Y,
            at.Z);
    }

    /// <summary>The edges to hold on to, seen from the parent object.</summary>
    private Bounds Room()
    {
        // An object between the two carries this one along, wherever it goes.
        if (To == StickTo.Parent && Node.Parent!.GetAbove<Widget>() is { } widget)
        {
            return new Bounds(widget.Min, widget.Max);
        }

        return Bounds.OfScreen(Node.Parent!);
    }

    private void Resize(float? width, float? height)
    {
        if (Node.Get<Widget>() is { } widget)
        {
            if (width is { } w)
            {
                widget.Width = w;
            }

            if (height is { } h)
            {
                widget.Height = h;
            }
        }
        else if (Node.Get<Panel>() is { } panel)
        {
            var size = new Vector2(width ?? panel.ClipSize.X, height ?? panel.ClipSize.Y);
            if (panel.ClipSize != Vector2.Zero)
            {
                // What a list shows first stays at its beginning.
                panel.ClipCenter += (size - panel.ClipSize) * new Vector2(0.5f, -0.5f);
            }

            panel.ClipSize = size;
        }
    }
}
