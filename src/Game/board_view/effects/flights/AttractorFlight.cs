using System.Numerics;
using Engine.Scenes;
using Foundation;

namespace Game.BoardView;

/// <summary>A picture or an effect that is tossed up and then pulled to a point.</summary>
internal sealed class AttractorFlight : FlyEffectData
{
    private const float Step = (float)Ticks.Seconds;
    private const float TopSpeed = 600;
    private const float Reach = 1500;

    /// <summary>Seconds that the particles of an effect get to fade.</summary>
    private const float Linger = 0.8f;

    /// <summary>Seconds of pull after which a flight to an object heads straight for it, so that it can't circle it.</summary>
    private const float HomingTime = 2;

    /// <summary>A pull too weak to bring it home mustn't keep anybody waiting for ever.</summary>
    private const float LongestFlight = 8;

    private readonly FlyAttractor _forces;
    private readonly TrackedPoint _goal;
    private readonly PooledEffect? _particles;

    /// <summary>It began above its point, and arrives when it drops below it.</summary>
    private readonly bool _reverse;

    private Vector2 _speed;
    private float? _arrival;

    public AttractorFlight(EffectScope scope, Node node, FlyAttractor forces, FlyPoint start, Action? action)
        : base(scope, node, action)
    {
        _forces = forces;
        _speed = forces.startSpeed;
        _goal = TrackedPoint.Following(forces.toTrans is { } target ? target : (FlyPoint)forces.attractor, node.Parent!);
        node.Position = TrackedPoint.LeftBehind(start, node.Parent!).Place;
        node.Active = true;
        _reverse = node.Position.Y > _goal.Place.Y;
        _particles = node.Get<PooledEffect>();
        _particles?.Play();
    }

    protected override void Show()
    {
        if (Age > 0 && _arrival is null && (Move() || Reached(LongestFlight)))
        {
            _arrival = Age;
            _particles?.Stop();
        }
    }

    protected override void Proceed()
    {
        if (_arrival is { } arrival && Reached(arrival + (_particles is null ? 0 : Linger)))
        {
            Finish();
        }
    }

    /// <summary>True when it has arrived.</summary>
    private bool Move()
    {
        Vector3 goal = _goal.Place;
        Vector2 way = (goal - Node.Position).AsVector2();
        float pulled = Age - _forces.startAttractWaitTime;
        _speed = pulled > 0 ? Pull(way, pulled) : _speed - new Vector2(0, _forces.gravity * (-pulled / _forces.startAttractWaitTime) * Step * 3);
        if (_speed.Length() > TopSpeed)
        {
            _speed = Vector2.Normalize(_speed) * TopSpeed;
        }

        Vector2 step = _speed * Step * 2;
        if (_forces.toTrans is null)
        {
            Node.Position += new Vector3(step, 0);
            return _reverse ? Node.Position.Y < goal.Y : Node.Position.Y > goal.Y;
        }

        bool lands = step.Length() >= way.Length();
        Node.Position = lands ? goal : Node.Position + new Vector3(step, 0);
        return lands;
    }

    private Vector2 Pull(Vector2 way, float pulled)
    {
        float distance = way.Length();
        bool aimed = _forces.toTrans is not null;
        Vector2 direction = distance > 0 ? way / distance : Vector2.Zero;

        // The pull all but dies at the edge of its reach, which is where the corners of a wide screen lie.
        float felt = aimed ? MathF.Min(distance, Reach / 2) : distance;
        float factor = felt < Reach ? (Reach - felt) / 300 : 1.5f;
        Vector2 speed = (_speed * (1 - (2 * Step))) + (direction * factor * _forces.attractorAcc * Step * 2);
        return aimed ? Vector2.Lerp(speed, direction * speed.Length(), MathF.Min(1, pulled / HomingTime)) : speed;
    }
}
