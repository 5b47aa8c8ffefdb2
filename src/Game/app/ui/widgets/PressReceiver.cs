using Engine.Scenes;
using Engine.Touch;

namespace Game.App;

/// <summary>Tells a window of touches on something that is no button: they turn a page, hurry what moves, or fold something away.</summary>
public sealed class PressReceiver : Component, ITouchTarget
{
    public Action? OnPressFunc { get; set; }

    public Action? OnClickFunc { get; set; }

    /// <summary>It covers the screen, and a press goes on.</summary>
    public bool Main { get; set; }

    /// <summary>A click folds away what has come up, and so must not be the second half of the double click that called it.</summary>
    public bool Closes { get; set; }

    bool ITouchTarget.LeadsOn => !Closes;

    void ITouchTarget.OnPress(bool pressed)
    {
        if (pressed)
        {
            OnPressFunc?.Invoke();
        }
    }

    void ITouchTarget.OnClick() => OnClickFunc?.Invoke();
}
