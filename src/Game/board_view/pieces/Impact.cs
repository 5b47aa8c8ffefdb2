using System.Numerics;

namespace Game.BoardView;

/// <summary>The push that a piece gets from an explosion: it is thrown aside and springs back.</summary>
internal struct Impact
{
    private const float FastestPush = 100;
    private const float Pull = 5;
    private const int Reaction = 50;
    private const int Duration = 400;

    private Vector2 _speed;
    private int _startTime;

    /// <summary>Where an earlier push had brought it.</summary>
    private Vector2 _startPos;

    public readonly bool IsRunning => _speed != Vector2.Zero;

    /// <summary>A push while another runs adds to it.</summary>
    public void Add(Vector2 speed, int now, int delay)
    {
        Vector2 sum = _speed + speed;
        if (speed == Vector2.Zero || sum == Vector2.Zero)
        {
            return;
        }

        _startPos = Follow(now);
        _speed = sum * Math.Min(1, FastestPush / sum.Length());
        _startTime = now + delay + Reaction;
    }

    /// <summary>How far the piece is from its place by now.</summary>
    public Vector2 Follow(int now)
    {
        int passed = Math.Max(0, now - _startTime);
        if (passed >= Duration)
        {
            this = default;
        }

        float t = passed / 1000f;
        return (_startPos * (1 - (passed / (float)Duration))) + (_speed * (t - (Pull * t * t / 2)));
    }
}
