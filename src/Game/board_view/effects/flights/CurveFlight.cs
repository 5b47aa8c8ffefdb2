using Engine.Scenes;

namespace Game.BoardView;

/// <summary>What all flights along a named curve share: their two ends, their times and their sounds.</summary>
internal abstract class CurveFlight : FlyEffectData
{
    private readonly string? _audio;

    protected CurveFlight(EffectScope scope, Node node, AnimParameter paras, FlyEffectAnimationParameter curve)
        : base(scope, node, paras.callback)
    {
        Curve = curve;
        _audio = paras.audio;
        Delay = paras.delay.Or(curve.FlyDely);
        Duration = paras.duration.Or(curve.FlyDuration);
        LifeTime = Delay + Duration;
        From = TrackedPoint.LeftBehind(paras.posFrom, node.Parent!);
        To = TrackedPoint.Following(paras.posTo, node.Parent!);
    }

    /// <summary>Seconds from the start.</summary>
    public float CallbackTime => Curve.CallbackTime > 0 ? Curve.CallbackTime + Delay : LifeTime;

    protected FlyEffectAnimationParameter Curve { get; }

    protected TrackedPoint From { get; }

    protected TrackedPoint To { get; }

    protected float Delay { get; }

    protected float Duration { get; }

    /// <summary>Seconds from the start until the picture is gone.</summary>
    protected float LifeTime { get; init; }

    /// <summary>Seconds for which its particles are seen after that.</summary>
    protected float Linger { get; init; }

    /// <summary>Waits no longer.</summary>
    public void SetOut() => SkipTo(Delay);

    protected override void Show()
    {
        if (JustReached(Delay))
        {
            Node.Active = true;
            Scope.PlaySound(_audio);
        }

        if (Curve.AudioTime > 0 && JustReached(Curve.AudioTime))
        {
            Scope.PlaySound(Curve.AudioName);
        }
    }

    protected override void Proceed()
    {
        if (Reached(LifeTime + Linger))
        {
            Finish();
        }
        else if (Reached(CallbackTime))
        {
            CallBack();
        }
    }
}
