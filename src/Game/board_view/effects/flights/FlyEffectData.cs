using Engine.Scenes;
using Foundation;

namespace Game.BoardView;

/// <summary>One effect from its start to its end: counts its time, calls back once, and gives back what it has borrowed.</summary>
internal abstract class FlyEffectData(EffectScope scope, Node node, Action? action)
{
    private const float Tiny = 1e-4f;

    private Action? _action = action;
    private long _startTick;
    private int _ticks;

    public EffectScope Scope => scope;

    /// <summary>What is moved or shown. When somebody destroys it, the effect ends without a word.</summary>
    public Node Node => node;

    /// <summary>The object of somebody else that it plays on.</summary>
    public virtual Node? Target => null;

    /// <summary>It won't end by itself.</summary>
    public virtual bool Loops => false;

    public bool HasEnded { get; private set; }

    protected static EffectStock Stock => FlyEffectManager.Singleton.Stock;

    /// <summary>Seconds since its start.</summary>
    protected float Age => (float)Ticks.ToSeconds(_ticks);

    /// <summary>It looks right from this moment, but never calls back from inside the request.</summary>
    public void Start()
    {
        _startTick = node.Scene.Clock.Tick;
        FlyEffectManager.Singleton.Add(this);
        Show();
    }

    public void Update()
    {
        if (node.Destroyed)
        {
            Cancel();
        }

        if (!HasEnded && _startTick != node.Scene.Clock.Tick)
        {
            _ticks++;
            Show();
            Proceed();
        }
    }

    public void Cancel()
    {
        _action = null;
        End(finished: false);
    }

    /// <summary>Makes it look as it does at its age.</summary>
    protected abstract void Show();

    /// <summary>Calls back and finishes when the time has come.</summary>
    protected abstract void Proceed();

    /// <param name="finished">False when it was cut short.</param>
    protected virtual void Release(bool finished) => Stock.GiveBack(node);

    protected bool Reached(float seconds) => Age > seconds - Tiny;

    /// <summary>It reaches that age with its next tick, unless it is older.</summary>
    protected void SkipTo(float seconds) => _ticks = Math.Max(_ticks, Ticks.FromSeconds(seconds) - 1);

    /// <summary>True in the one tick in which it reaches that age.</summary>
    protected bool JustReached(float seconds) => Reached(seconds) && (_ticks == 0 || Ticks.ToSeconds(_ticks - 1) <= seconds - Tiny);

    /// <summary>Only the first call counts. The callback may end this effect.</summary>
    protected void CallBack()
    {
        Action? due = _action;
        _action = null;
        Guard.Run("the callback of an effect", due);
    }

    protected void Finish()
    {
        End(finished: true);
        CallBack();
    }

    private void End(bool finished)
    {
        if (!HasEnded)
        {
            HasEnded = true;
            Release(finished);
        }
    }
}
