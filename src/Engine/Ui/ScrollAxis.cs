namespace Engine.Ui;

/// <summary>
/// Scrolling along one axis. What is thrown glides on and slows down; beyond its limits it resists, and
/// is pulled back when it is let go. Lengths are design units, speeds are per tick.
/// </summary>
internal struct ScrollAxis
{
    private const float Glide = 0.95f;
    private const float Resistance = 0.4f;
    private const float Pull = 0.06f;

    /// <summary>Brings it back as fast as can be without swinging.</summary>
    private const float Brake = 0.49f;

    private const float Slowest = 0.05f;
    private const float SlowestSeen = 1;

    private float _low;
    private float _high;
    private float _last;

    public float Place { get; private set; }

    public float Speed { get; set; }

    public readonly bool HasWay => _high > _low;

    public readonly bool Moves => Speed != 0 || Beyond != 0;

    /// <summary>Fast enough that a finger means to stop it. The end of a glide is too slow to be seen.</summary>
    public readonly bool IsSeenMoving => MathF.Abs(Speed) > SlowestSeen || MathF.Abs(Beyond) > SlowestSeen;

    private readonly float Beyond => Place - Math.Clamp(Place, _low, _high);

    public void SetLimits(float low, float high)
    {
        _low = low;
        _high = high;
    }

    public readonly float Within(float place) => Math.Clamp(place, _low, _high);

    public void Set(float place)
    {
        Place = _last = place;
        Speed = 0;
    }

    /// <summary>A finger drags it along.</summary>
    public void Drag(float step)
    {
        if (HasWay)
        {
            Place += Beyond * step > 0 ? step * Resistance : step;
        }
    }

    /// <summary>A finger holds it: remembers how fast it would fly on.</summary>
    public void Measure()
    {
        Speed = (Speed + Place - _last) / 2;
        _last = Place;
    }

    /// <summary>One tick without a finger.</summary>
    public void Fly()
    {
        float beyond = Beyond;
        if (beyond == 0)
        {
            Place += Speed;
            Speed = MathF.Abs(Speed) < Slowest ? 0 : Speed * Glide;
            return;
        }

        float limit = Place - beyond;
        Speed -= (Speed * Brake) + (beyond * Pull);
        Place += Speed;
        float left = Place - limit;
        if (left * beyond <= 0 || (MathF.Abs(left) < Slowest && MathF.Abs(Speed) < Slowest))
        {
            Set(limit);
        }
    }
}
