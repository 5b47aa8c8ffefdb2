using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// The smallest upright rectangle around some widgets. Turned objects count as if they stood upright, since
/// what is laid out does.
/// </summary>
internal readonly record struct Bounds(Vector2 Min, Vector2 Max)
{
    public static readonly Bounds None = new(new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));

    public bool IsNone => Min.X > Max.X;

    public Vector2 Center => (Min + Max) / 2;

    public Vector2 LeftTop => new(Min.X, Max.Y);

    public Vector2 Size => Max - Min;

    /// <summary>An object's own widget, or the part of it that its panel shows, seen from the object.</summary>
    public static Bounds OfNode(Node node) => node.Get<Widget>() is { } widget ? new Bounds(widget.Min, widget.Max)
        : node.Get<Panel>() is { } panel ? OfClip(panel)
        : default;

    public static Bounds OfClip(Panel panel) => new(panel.ClipCenter - (panel.ClipSize / 2), panel.ClipCenter + (panel.ClipSize / 2));

    /// <summary>The whole screen, seen from an object of an interface.</summary>
    public static Bounds OfScreen(Node node)
    {
        Vector2 half = node.Scene.Services.Screen.Size / 2;
        Vector2 offset = Vector2.Zero;
        Vector2 scale = Vector2.One;
        for (Node? above = node; above is not null && above.Get<UiRoot>() is null; above = above.Parent)
        {
            var own = new Vector2(above.Scale.X, above.Scale.Y);
            offset = new Vector2(above.Position.X, above.Position.Y) + (own * offset);
            scale *= own;
        }

        return scale.X == 0 || scale.Y == 0 ? default : new Bounds((-half - offset) / scale, (half - offset) / scale);
    }

    /// <summary>What is shown of an object and all below it, seen from its parent.</summary>
    public static Bounds OfTree(Node node)
    {
        Bounds bounds = None;
        if (node.Get<Panel>() is { Enabled: true, Clip: true } panel)
        {
            bounds = OfClip(panel);
        }
        else
        {
            if (node.Get<Widget>() is { Enabled: true } widget)
            {
                bounds = new Bounds(widget.Min, widget.Max);
            }

            bounds = bounds.Union(Below(node));
        }

        return bounds.IsNone ? None : bounds.Outside(node);
    }

    /// <summary>What is shown of an object's children, seen from the object.</summary>
    public static Bounds Below(Node node)
    {
        Bounds bounds = None;
        foreach (Node child in node.Children)
        {
            if (child.Active)
            {
                bounds = bounds.Union(OfTree(child));
            }
        }

        return bounds;
    }

    public Bounds Union(Bounds other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public Bounds MovedBy(Vector2 step) => new(Min + step, Max + step);

    /// <summary>The same rectangle, seen from the parent of the object.</summary>
    public Bounds Outside(Node node)
    {
        var offset = new Vector2(node.Position.X, node.Position.Y);
        var scale = new Vector2(node.Scale.X, node.Scale.Y);
        Vector2 min = offset + (Min * scale);
        Vector2 max = offset + (Max * scale);
        return new Bounds(Vector2.Min(min, max), Vector2.Max(min, max));
    }
}
