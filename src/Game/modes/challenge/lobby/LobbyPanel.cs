using Engine.Motion;
using Engine.Scenes;

namespace Game.Modes;

/// <summary>A board that grows in over the lobby, and shrinks away again.</summary>
internal abstract class LobbyPanel
{
    private readonly TweenScale _scale;

    protected LobbyPanel(UIChallengeList lobby, string name)
    {
        Node = lobby.GetChild(name);
        _scale = Node.Get<TweenScale>()!;
        _scale.Finished.Add(() => Node.Active = IsOpen);
    }

    /// <summary>It takes no press once it is on its way out.</summary>
    public bool IsOpen { get; private set; }

    protected Node Node { get; }

    public virtual void Close()
    {
        IsOpen = false;
        _scale.PlayBackward();
    }

    public void CloseAtOnce() => Node.Active = IsOpen = false;

    protected void Appear()
    {
        Node.Active = IsOpen = true;
        _scale.Restart();
    }
}
