using Engine.Motion;
using Engine.Scenes;

namespace Game.OutOfReach;

/// <summary>Starts the tweens of its children together, again and again.</summary>
public sealed class LoadingAnim : Component
{
    [NotCopied]
    private double _startTime;

    [NotCopied]
    private double _lastLoadingAnimPlayTime = double.NegativeInfinity;

    /// <summary>Seconds from one start to the next.</summary>
    public float AnimInterval { get; set; } = 2;

    /// <summary>Seconds before the first one.</summary>
    public float StartDelay { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Holds everything still and begins anew after a while.</summary>
    public void Play(float delay)
    {
        StartDelay = delay;
        _startTime = Scene.Clock.TickTime;
        EachTween(static tween => tween.StopAtStart());
    }

    public void PlayLoading()
    {
        _lastLoadingAnimPlayTime = Scene.Clock.TickTime;
        EachTween(static tween => tween.Restart());
    }

    protected override void OnStart() => _startTime = Scene.Clock.TickTime;

    protected override void OnTick()
    {
        double now = Scene.Clock.TickTime;
        if (now >= _startTime + StartDelay && now > _lastLoadingAnimPlayTime + AnimInterval)
        {
            PlayLoading();
        }
    }

    private void EachTween(Action<Tween> action)
    {
        foreach (Node child in Node.Children)
        {
            if (child.Get<Tween>() is { } tween)
            {
                action(tween);
            }
        }
    }
}
