/*
 * Shakes a node by adding offsets to its position and takes the last one back when the time is up.
 * AddAShake only sets the times; OnTick compares them with the scene's clock and moves the node
 * through MoveTo. Between jolts the offset stays as it is.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>Jolts its object up and down for a while, and leaves it where it was.</summary>
public sealed class UIShaker : Component
{
    private const double Tiny = 1e-6;
    private const float Sideways = 10;
    private const float Upright = 20;

    /// <summary>
    /// The part of the node's position that comes from the shake. It is copied, unlike the shake's
    /// state, so a copy made in mid-shake takes the offset back in its first tick.
    /// </summary>
    private Vector2 _offset;

    [NotCopied]
    private double _end;

    [NotCopied]
    private double _nextJolt;

    [NotCopied]
    private double _interval;

    [NotCopied]
    private float _level;

    [NotCopied]
    private int _direction;

    [NotCopied]
    private bool _shaking;

    public override TickPhase Phase => TickPhase.Motion;

    /// <summary>Ignored while a shake runs.</summary>
    /// <param name="level">1 jolts by 20 units.</param>
    /// <param name="frequency">Jolts a second.</param>
    public void AddAShake(float level, float time, float frequency)
    {
        if (_shaking)
        {
            return;
        }

        _shaking = true;
        _level = level;
        _interval = 1 / frequency;
        // Flipped before use: at level 1 the first jolt goes to -20, the next to +20.
        _direction = 1;
        _nextJolt = Scene.Clock.TickTime;
        _end = _nextJolt + time;
    }

    protected override void OnTick()
    {
        double now = Scene.Clock.TickTime;
        // Tiny keeps rounding in the summed times from putting the end or a jolt off by a tick.
        if (_shaking && now > _end - Tiny)
        {
            _shaking = false;
        }

        if (!_shaking)
        {
            MoveTo(Vector2.Zero);
        }
        else if (now > _nextJolt - Tiny)
        {
            _nextJolt = now + _interval;
            _direction = -_direction;
            MoveTo(new Vector2(_level * Sideways * Scene.Services.LooksRandom.Next(-1, 1), _level * Upright * _direction));
        }
    }

    private void MoveTo(Vector2 offset)
    {
        if (offset != _offset)
        {
            // Only the difference is added, so movement from elsewhere is kept.
            Node.Position += new Vector3(offset - _offset, 0);
            _offset = offset;
        }
    }
}
