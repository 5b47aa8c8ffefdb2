using Engine.Drawing;
using Engine.Scenes;
using Engine.Templates;
using Engine.Touch;

namespace Engine.Ui;

/// <summary>
/// Something to press, on an object with a <see cref="BoxCollider"/>. A disabled button looks so and does
/// nothing, but still lies in front of what is behind it.
/// </summary>
public sealed class Button : Component, ITouchTarget
{
    /// <summary>The sprite that changes with the button's state; else the first one here or below.</summary>
    public Sprite? Target { get; set; }

    /// <summary>The part that sinks when pressed; else the target's object, if it is a child.</summary>
    public Node? Face { get; set; }

    /// <summary>The target's picture; empty leaves what the sprite itself shows.</summary>
    [Names(ContentKind.Picture)]
    public string Normal { get; set; } = "";

    [Names(ContentKind.Picture)]
    public string Pressed { get; set; } = "";

    [Names(ContentKind.Picture)]
    public string Disabled { get; set; } = "";

    public Rgba Tint { get; set; } = Rgba.White;

    /// <summary>How far the face sinks, in design units.</summary>
    public float Sink { get; set; } = 5;

    [Names(ContentKind.Sound)]
    public string Sound { get; set; } = "Button";

    /// <summary>What a click does. Setting it replaces what was set before.</summary>
    public Action? OnClick { get; set; }

    /// <summary>For those who want to know of a click beside what it does.</summary>
    public event Action? Clicked;

    void ITouchTarget.OnClick()
    {
        OnClick?.Invoke();
        Clicked?.Invoke();
    }
}
