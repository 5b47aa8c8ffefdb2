using Engine.Motion;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>A clip on somebody else's object, whose end is waited for.</summary>
internal sealed class AwaitedClip(EffectScope scope, ClipPlayer player, string name, Action? onPlayed) : FlyEffectData(scope, player.Node, onPlayed)
{
    public ClipPlayer Player => player;

    public override Node Target => Node;

    protected override void Show()
    {
        if (Age == 0)
        {
            player.Enabled = true;
            player.Play(name);
        }
    }

    protected override void Proceed()
    {
        // A hidden clip stands still, and would be waited for in vain.
        if (!player.Running || !player.IsPlaying(name))
        {
            Finish();
        }
    }

    protected override void Release(bool finished)
    {
        if (player.IsPlaying(name))
        {
            player.Stop();
        }
    }
}
