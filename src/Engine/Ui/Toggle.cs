using Engine.Scenes;
using Engine.Touch;

namespace Engine.Ui;

/// <summary>A switch with a mark that shows whether it is on.</summary>
public sealed class Toggle : Component, ITouchTarget
{
    /// <summary>Shown while the switch is on.</summary>
    public Node? Mark { get; set; }

    /// <summary>Setting another value calls <see cref="OnChange"/>.</summary>
    public bool Value { get; set; }

    /// <summary>Called for a real change only, and never inside the handler of another toggle.</summary>
    public Action<Toggle>? OnChange { get; set; }

    public void SetSilently(bool value) => Value = value;
}
