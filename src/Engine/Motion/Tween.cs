using Engine.Scenes;
using Foundation;

namespace Engine.Motion;

/// <summary>
/// Changes one thing about its object from a start to an end. It works while it is enabled, switches
/// itself off when it arrives at either end, and then tells its listeners.
/// </summary>
public abstract class Tween : Component
{
    private const double Tiny = 1e-6;

    /// <summary>Copied on purpose: it tells a copy that its original was under way.</summary>
    private bool _begun;

    [NotCopied]
    private bool _backward;

    /// <summary>The part of the time that has passed, 0 at the start and 1 at the end, whatever the direction.</summary>
    [NotCopied]
    private double _amount;

    [NotCopied]
    private double _wait;

    [NotCopied]
    private long _since = -1;

    /// <summary>Seconds from one end to the other.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Seconds to wait before each start.</summary>
    public float Delay { get; set; }

    public PlayStyle Style { get; set; }

    /// <summary>Maps the part of the time that has passed to the part of the way; both run from 0 to 1.</summary>
    public Curve Curve { get; set; } = Curve.Linear;

    /// <summary>Called at the end of a run, forward or backward; never by a tween that loops.</summary>
    [field: NotCopied]
    public Listeners Finished { get; } = new();

    /// <summary>Heads for the end rather than for the start.</summary>
    public bool Forward
    {
        get => !_backward;
        set => _backward = !value;
    }

    /// <summary>It has left one end, and not come to the other.</summary>
    public bool IsUnderWay => _amount is > 0 and < 1;

    public override TickPhase Phase => TickPhase.Motion;

    /// <summary>Set while the object is put somewhere else rather than moved there.</summary>
    private protected bool Leaps { get; private set; }

    /// <summary>Goes from where it is to the end.</summary>
    public void PlayForward() => Play(forward: true);

    /// <summary>Goes from where it is back to the start.</summary>
    public void PlayBackward() => Play(forward: false);

    public void Play(bool forward)
    {
        _backward = !forward;
        if (!Enabled || !_begun)
        {
            Begin();
        }

        Enabled = true;
    }

    /// <summary>Runs the whole way from start to end.</summary>
    public void Restart()
    {
        _backward = false;
        Reset();
        Enabled = true;
    }

    /// <summary>
    /// Puts the object where a run in the present direction begins: at the start, or at the end when
    /// playing backward. What plays goes on from there, after its delay.
    /// </summary>
    public void Reset()
    {
        Place(_backward ? 1 : 0);
        Begin();
    }

    /// <summary>Stops and puts the object at the start.</summary>
    public void StopAtStart()
    {
        Enabled = false;
        Place(0);
    }

    /// <summary>Stops and puts the object at the end.</summary>
    public void StopAtEnd()
    {
        Enabled = false;
        Place(1);
    }

    /// <summary>Makes the object look as it does at a part of the way; beyond 0 and 1 if the curve overshoots.</summary>
    protected abstract void Apply(float way);

    /// <summary>The start becomes what the object looks like now.</summary>
    public abstract void StartFromPresent();

    protected override void OnCreate()
    {
        if (_begun && Style == PlayStyle.Once)
        {
            Enabled = false;
        }

        _begun = false;
    }

    protected override void OnDisable()
    {
        if (!Enabled)
        {
            _begun = false;
        }
    }

    protected sealed override void OnTick()
    {
        if (!_begun)
        {
            Begin();
        }

        if (_since == Scene.Clock.Tick)
        {
            return;
        }

        double seconds = Ticks.Seconds;
        if (_wait > 0)
        {
            _wait -= seconds;
            if (_wait > Tiny)
            {
                return;
            }

            seconds = -_wait;
            _wait = 0;
        }

        Advance(seconds);
    }

    /// <summary>One short call for all kinds: from what the object looks like now, at once, straight and once.</summary>
    private protected void Begin(float duration)
    {
        Duration = duration;
        Delay = 0;
        Style = PlayStyle.Once;
        Curve = Curve.Linear;
        _backward = false;
        _amount = 0;
        if (duration > 0)
        {
            Begin();
            Enabled = true;
        }
        else
        {
            StopAtEnd();
        }
    }

    private void Begin()
    {
        _begun = true;
        _wait = Delay;
        _since = Scene.Clock.Tick;
        if (Delay <= 0)
        {
            Place(_amount);
        }
    }

    private void Advance(double seconds)
    {
        double step = Duration > 0 ? Math.Min(1, seconds / Duration) : 1;
        _amount += _backward ? -step : step;
        bool arrived = _backward ? _amount < Tiny : _amount > 1 - Tiny;
        if (Style == PlayStyle.Once)
        {
            Scene.Stir();
        }

        if (!arrived)
        {
            Apply();
            return;
        }

        switch (Style)
        {
            case PlayStyle.Loop:
                _amount += _backward ? 1 : -1;
                Place(Math.Clamp(_amount, 0, 1));
                break;
            case PlayStyle.PingPong:
                _amount = Math.Clamp(_backward ? -_amount : 2 - _amount, 0, 1);
                _backward = !_backward;
                Apply();
                break;
            default:
                _amount = _backward ? 0 : 1;
                Apply();
                Enabled = false;
                Finished.Call("a listener to the end of a tween");
                break;
        }
    }

    private void Apply() => Apply(Curve.Evaluate((float)_amount));

    private void Place(double amount)
    {
        _amount = amount;
        Leaps = true;
        Apply();
        Leaps = false;
    }
}
