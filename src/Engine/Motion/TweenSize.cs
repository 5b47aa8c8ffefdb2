using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Motion;

/// <summary>Changes the width and height of the object's widget; unlike a scale it doesn't stretch a frame's edges.</summary>
public sealed class TweenSize : Tween<Vector2>
{
    public override Vector2 Value
    {
        get => Node.Get<Widget>() is { } widget ? new Vector2(widget.Width, widget.Height) : Vector2.Zero;
        set
        {
            if (Node.Get<Widget>() is { } widget)
            {
                widget.Width = value.X;
                widget.Height = value.Y;
            }
        }
    }

    public static TweenSize Begin(Node node, float duration, Vector2 to) => Begin<TweenSize>(node, duration, to);

    protected override Vector2 Mix(float way) => Vector2.Lerp(From, To, way);
}
