using Foundation;

namespace Game.Modes;

/// <summary>A pendulum that is pushed, and dies away.</summary>
internal sealed class BottleSwing
{
    private const float Stiffness = 20;
    private const float Damping = 1.5f;
    private const float TopSpeed = 40;
    private const float Slow = 0.1f;
    private const float NearlyPlumb = 0.2f;
    private const float Step = (float)Ticks.Seconds;

    private float _angle;
    private float _speed;

    /// <summary>It is pushed the way that it is going.</summary>
    public void Push(float impact) => _speed = Math.Clamp(_speed + (_speed > Slow ? impact : -impact), -TopSpeed, TopSpeed);

    /// <returns>The angle, in degrees.</returns>
    public float Tick()
    {
        _angle += _speed * Step;
        _speed = (_speed - (_angle * Stiffness * Step)) * (1 - (Damping * Step));
        if (_speed is > Slow / 10 and < Slow && Math.Abs(_angle) < NearlyPlumb)
        {
            _speed = 0;
        }

        return _angle;
    }
}
