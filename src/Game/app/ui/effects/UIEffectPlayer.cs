using Engine.Scenes;
using Foundation;

namespace Game.App;

/// <summary>
/// Lets a part of a window appear and disappear with an effect. The window prepares it, starts it and waits
/// for it; several of them in one window play at the same time, each after its own delay.
/// </summary>
public abstract class UIEffectPlayer : Component
{
    [NotCopied]
    private Action? _showOver;

    [NotCopied]
    private Action? _hideOver;

    /// <summary>Seconds on the scene's clock at which the present state began.</summary>
    [NotCopied]
    private double _stateStart;

    [NotCopied]
    private bool _created;

    [NotCopied]
    private EffectState _state;

    /// <summary>Seconds between the window's appearing and the start of the effect.</summary>
    public float Delay { get; set; }

    /// <summary>Stays visible during the delay, as the effect begins.</summary>
    public bool IsShownWhenDelay { get; set; }

    /// <summary>Off for an effect that somebody else starts.</summary>
    public bool PlayWhileShowWindow { get; set; } = true;

    public bool PlayWhileHideWindow { get; set; } = true;

    protected EffectState State => _state;

    protected double StateTime => Scene.Clock.TickTime - _stateStart;

    public void ShowEffect(Action? finishedFunc)
    {
        _showOver = finishedFunc;
        if (Delay == 0)
        {
            Enter(EffectState.Showing);
            DoShowEffect();
            return;
        }

        Enter(EffectState.Delay);
        Node.Active = IsShownWhenDelay;
        if (IsShownWhenDelay)
        {
            ResetToBeginning();
        }
    }

    public void HideEffect(Action? finishedFunc)
    {
        Enter(EffectState.Hiding);
        DoHideEffect();
        _hideOver = finishedFunc;
    }

    public void SetShowOver() => _state = EffectState.ShowOver;

    public void SetHideOver() => _state = EffectState.HideOver;

    /// <summary>What can't be seen has nothing left to show.</summary>
    public bool IsShowOver() => _state == EffectState.ShowOver || (!Node.ActiveInTree && !IsDelaying());

    public bool IsHideOver() => _state == EffectState.HideOver || (!Node.ActiveInTree && !IsDelaying());

    public bool IsIdle() => _state == EffectState.Idle;

    public bool IsDelaying() => _state == EffectState.Delay;

    /// <summary>Once, when the window is made.</summary>
    public void CreateEffect()
    {
        if (!_created)
        {
            _created = true;
            DoCreateEffect();
        }
    }

    /// <summary>Once a frame while the window can be seen.</summary>
    public void DoUpdate()
    {
        if (_state == EffectState.Delay && StateTime > Delay)
        {
            Enter(EffectState.Showing);
            Node.Active = true;
            DoShowEffect();
        }

        if (!Node.ActiveInTree)
        {
            return;
        }

        switch (_state)
        {
            case EffectState.Showing when !IsPlaying():
                _state = EffectState.ShowOver;
                Run(ref _showOver);
                break;
            case EffectState.ShowOver:
                Enter(EffectState.Idle);
                DoIdleEffect();
                break;
            case EffectState.Hiding when !IsPlaying():
                _state = EffectState.HideOver;
                break;
            case EffectState.HideOver:
                Run(ref _hideOver);
                break;
        }
    }

    public virtual bool IsPlaying() => false;

    public virtual void ResetToBeginning()
    {
    }

    /// <summary>The window was hidden at once, so the next effect has to begin anew.</summary>
    public virtual void SetResetWhenShow()
    {
    }

    protected virtual void DoCreateEffect()
    {
    }

    protected virtual void DoShowEffect()
    {
    }

    protected virtual void DoHideEffect()
    {
    }

    protected virtual void DoIdleEffect()
    {
    }

    private void Enter(EffectState state)
    {
        _state = state;
        _stateStart = Scene.Clock.TickTime;
    }

    private void Run(ref Action? action)
    {
        Action? due = action;
        action = null;
        Guard.Run($"the end of an effect on {Node}", due);
    }
}
