using Engine.Scenes;

namespace Game.BoardView;

/// <summary>An effect that plays at one place, at once or after a while, until nothing of it is left.</summary>
internal sealed class DelayParticle(EffectScope scope, PooledEffect effect, FlyPoint at, float delay, string? audio)
    : FlyEffectData(scope, effect.Node, null)
{
    private readonly TrackedPoint _at = TrackedPoint.LeftBehind(at, effect.Node.Parent!);

    public override Node? Target => Node.Parent;

    public override bool Loops => effect.Loops;

    protected override void Show()
    {
        // One at a bare place is the caller's to move.
        if (Age == 0 || at.Anchor is not null)
        {
            Node.Position = _at.Place;
        }

        if (JustReached(delay))
        {
            effect.Play();
            Scope.PlaySound(audio);
        }
    }

    protected override void Proceed()
    {
        if (Reached(delay) && effect.IsOver)
        {
            Finish();
        }
    }
}
