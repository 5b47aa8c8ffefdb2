using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>Sends pictures one after the other on a curve that bows away from the nearer edge or towards it.</summary>
internal sealed class FlightStreams
{
    public const float Interval = 0.05f;

    private const int Remembered = 20;

    /// <summary>Each picture starts this far round a circle from the last, which spreads any number of them evenly.</summary>
    private const float GoldenAngle = 2.39996f;
    private const float Scatter = 34;

    private readonly Queue<string> _recent = [];
    private readonly EffectScope _pictures = new();
    private Node? _place;
    private double _leavesUntil;

    public IReadOnlyCollection<string> Recent => _recent;

    /// <summary>Some pictures still wait for their turn, where the goods were shown.</summary>
    public bool IsLeaving => Timer.GetGameTimeSinceStartUp() < _leavesUntil;

    public static string CurveOf(Node from, FlyPoint to)
    {
        Vector2 start = OnScreen(from);
        bool right = start.X > from.Scene.Services.Screen.Width / 2;
        bool rises = OnScreen(to).Y < start.Y;
        return right == rises ? "ItemRewardFlyRight" : "ItemRewardFlyLeft";
    }

    /// <summary>Seconds until the last of so many has landed.</summary>
    public float Launch(string picture, float size, Node from, FlyPoint to, int count, Action<int> landed, float delay = 0)
    {
        if (!from.Exists())
        {
            return 0;
        }

        string curve = CurveOf(from, to);
        float seconds = 0;
        for (int i = 0; i < count; i++)
        {
            int number = i;
            (float sin, float cos) = MathF.SinCos(i * GoldenAngle);
            float turn = delay + (i * Interval);
            seconds = _pictures.AddFlyEffect(new AnimParameter
            {
                spriteAtlast = EffectSprite.UISingleSpriteOnUI,
                imgName = picture,
                size = new Vector2(size),
                effectName = curve,
                posFrom = new FlyPoint(from, i == 0 ? Vector2.Zero : new Vector2(cos, sin) * Scatter),
                posTo = to,
                delay = turn,
                callback = () => landed(number),
            });
            _leavesUntil = Math.Max(_leavesUntil, Timer.GetGameTimeSinceStartUp() + turn);
        }

        _place = from;
        return seconds;
    }

    /// <summary>Nothing waits for its turn any more.</summary>
    public void SetOut()
    {
        _leavesUntil = 0;
        _pictures.SetOut();
    }

    /// <summary>Once a tick. What still waits in a place that goes, goes with it.</summary>
    public void Update()
    {
        if (IsLeaving && _place is not { ActiveInTree: true })
        {
            SetOut();
        }
    }

    public void Note(Enum goods, int amount)
    {
        _recent.Enqueue($"{goods} {amount}");
        if (_recent.Count > Remembered)
        {
            _recent.Dequeue();
        }
    }

    private static Vector2 OnScreen(FlyPoint point) =>
        point.Anchor is { } node && Camera.Showing(node) is { } camera ? camera.ToScreen(node.ToWorld(point.Offset)) : default;
}
