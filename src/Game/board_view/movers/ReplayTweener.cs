using Engine.Motion;
using Engine.Scenes;
using Foundation;

namespace Game.BoardView;

/// <summary>
/// Plays all tweens and particles here and below from their beginning whenever it is enabled, and then shows further
/// objects one after another. Without any it disables itself, ready for the next time.
/// </summary>
public sealed class ReplayTweener : Component
{
    [NotCopied]
    private readonly List<Tween> _tweeners = [];

    [NotCopied]
    private readonly List<ParticleEffect> _particles = [];

    [NotCopied]
    private int _ticks;

    [NotCopied]
    private int _next;

    public List<ReplayLink> Anims { get; } = [];

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnEnable()
    {
        if (_tweeners.Count == 0 && _particles.Count == 0)
        {
            Node.CollectBelow(_tweeners);
            Node.CollectBelow(_particles);
        }

        _ticks = 0;
        _next = 0;
        _tweeners.ForEach(static tween => tween.Restart());
        _particles.ForEach(static particles => particles.Play());
        Enabled = Anims.Count > 0;
    }

    protected override void OnTick()
    {
        _ticks++;
        double now = Ticks.ToSeconds(_ticks);
        float start = 0;
        for (int i = 0; i < Anims.Count; i++)
        {
            start += Anims[i].Duration;
            if (i == _next && start < now)
            {
                _next++;
                if (start > 0 && Anims[i].Anim is { } anim)
                {
                    Replay(anim);
                }
            }
        }
    }

    private static void Replay(Node next)
    {
        next.Active = true;
        next.Get<ReplayTweener>()?.Enabled = true;
    }
}
