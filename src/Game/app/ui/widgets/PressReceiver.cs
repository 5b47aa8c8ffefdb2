using Engine.Scenes;
using Engine.Touch;

namespace Game.App;

/// <summary>Tells a window of touches on something that is no button: they turn a page, or hurry what moves.</summary>
public sealed class PressReceiver : Component, ITouchTarget
{
    public Action? OnPressFunc { get; set; }

    public Action? OnClickFunc { get; set; }

    bool ITouchTarget.LeadsOn => true;

    void ITouchTarget.OnPress(bool pressed)
    {
        if (pressed)
        {
            OnPressFunc?.Invoke();
        }
    }

    void ITouchTarget.OnClick() => OnClickFunc?.Invoke();
}
