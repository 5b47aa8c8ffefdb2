using System.Numerics;

namespace Game.BoardView;

/// <summary>An effect that is moved evenly from one place to another, like a shot.</summary>
internal sealed class StraightFlight(EffectScope scope, PooledEffect effect, FlyPoint from, FlyPoint to, float duration, float delay, float lifeTime)
    : FlyEffectData(scope, effect.Node, null)
{
    /// <summary>Seconds that its tail gets to fade.</summary>
    private const float Linger = 0.3f;

    private readonly TrackedPoint _from = TrackedPoint.LeftBehind(from, effect.Node.Parent!);
    private readonly TrackedPoint _to = TrackedPoint.Following(to, effect.Node.Parent!);

    protected override void Show()
    {
        Node.Position = Vector3.Lerp(_from.Place, _to.Place, Reached(delay + duration) ? 1 : Math.Clamp((Age - delay) / duration, 0, 1));
        if (JustReached(delay))
        {
            effect.Play();
        }

        if (JustReached(delay + lifeTime))
        {
            effect.Stop();
        }
    }

    protected override void Proceed()
    {
        if (Reached(delay + lifeTime + Linger))
        {
            Finish();
        }
    }
}
