using Engine.Motion;
using Engine.Scenes;

namespace Game.Events;

/// <summary>A board that grows over a festival's map, and is a part of that window rather than a pop-up.</summary>
internal sealed class InnerBoard(TweenScale tween)
{
    public bool IsOpen { get; private set; }

    private Node Node => tween.Node;

    public void Open()
    {
        IsOpen = Node.Active = true;
        tween.PlayForward();
    }

    public void Close()
    {
        IsOpen = false;
        tween.PlayBackward();
    }

    public void Hide()
    {
        tween.StopAtStart();
        IsOpen = Node.Active = false;
    }

    public void Update() => Node.Active = IsOpen || (Node.Active && tween.Enabled);
}
