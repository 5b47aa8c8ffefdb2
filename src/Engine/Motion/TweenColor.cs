/*
 * Blends the colour of the node's widget between two ends. Without a widget it reads white and
 * writes nothing.
 */
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Motion;

public sealed class TweenColor : Tween<Rgba>
{
    public TweenColor()
    {
        // Ends that nobody sets are white rather than the default value of the struct.
        From = Rgba.White;
        To = Rgba.White;
    }

    public override Rgba Value
    {
        get => Node.Get<Widget>()?.Color ?? Rgba.White;
        set
        {
            if (Node.Get<Widget>() is { } widget)
            {
                widget.Color = value;
            }
        }
    }

    public static TweenColor Begin(Node node, float duration, Rgba to) => Begin<TweenColor>(node, duration, to);

    protected override Rgba Mix(float way) => Rgba.Lerp(From, To, way);
}
