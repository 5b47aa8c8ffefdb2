using Engine.Motion;
using Engine.Scenes;

namespace Game.App;

/// <summary>Shows and hides its object with clips. One that is left out plays nothing.</summary>
public sealed class ShowAnimUIEffect : UIEffectPlayer
{
    private const string ShowClip = "ShowAnim";
    private const string HideClip = "HideAnim";
    private const string IdleClip = "IdelAnim";

    /// <summary>Seconds in which a motion that is cut short passes into the next.</summary>
    private const float TurnTime = 0.1f;

    [NotCopied]
    private ClipPlayer? _clips;

    public Clip? ShowAnim { get; set; }

    public Clip? HideAnim { get; set; }

    public Clip? IdleAnim { get; set; }

    /// <summary>Seconds after which the window no longer waits for the hide clip.</summary>
    public float StateTimeOut { get; set; } = 1;

    public override bool IsPlaying()
    {
        if (State == EffectState.Hiding && StateTime > StateTimeOut)
        {
            _clips?.Stop();
            return false;
        }

        return State is EffectState.Showing or EffectState.Delay or EffectState.Hiding && _clips is { } clips && clips.IsPlaying();
    }

    protected override void DoCreateEffect()
    {
        _clips = Node.GetOrAdd<ClipPlayer>();
        Add(ShowAnim, ShowClip);
        Add(HideAnim, HideClip);
        Add(IdleAnim, IdleClip);
    }

    protected override void DoShowEffect() => Play(ShowClip);

    /// <summary>It may be called back on its way in.</summary>
    protected override void DoHideEffect() => Play(HideClip, _clips!.IsPlaying() ? TurnTime : 0);

    protected override void DoIdleEffect() => Play(IdleClip);

    /// <summary>An object may bring clips of these names itself.</summary>
    private void Add(Clip? clip, string name)
    {
        if (clip is not null && !_clips!.Has(name))
        {
            _clips.AddClip(clip, name);
        }
    }

    private void Play(string name, float fade = 0)
    {
        _clips!.Stop();
        if (_clips.Has(name))
        {
            _clips.Play(name, fade: fade);
        }
    }
}
