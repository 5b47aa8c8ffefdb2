/*
 * Blends linearly between two alphas, on the node's widget or, failing that, on its panel. With
 * neither it reads 1 and writes nothing.
 */
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Motion;

/// <summary>Fades the object's widget or panel, and with it all that lies below.</summary>
public sealed class TweenAlpha : Tween<float>
{
    public TweenAlpha()
    {
        From = 1;
        To = 1;
    }

    public override float Value
    {
        get => Node.Get<Widget>()?.Alpha ?? Node.Get<Panel>()?.Alpha ?? 1;
        set
        {
            if (Node.Get<Widget>() is { } widget)
            {
                widget.Alpha = value;
            }
            else if (Node.Get<Panel>() is { } panel)
            {
                // A curve may overshoot: from 0 to 1 at a way of 1.1 gives 1.1, which becomes 1
                // here.
                panel.Alpha = Math.Clamp(value, 0, 1);
            }
        }
    }

    public static TweenAlpha Begin(Node node, float duration, float to) => Begin<TweenAlpha>(node, duration, to);

    protected override float Mix(float way) => From + ((To - From) * way);
}
