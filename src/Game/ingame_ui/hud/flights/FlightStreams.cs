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

    public IReadOnlyCollection<string> Recent => _recent;

    public static string CurveOf(Node from, Node to)
    {
        Vector2 start = OnScreen(from);
        bool right = start.X > to.Scene.Services.Screen.Width / 2;
        bool rises = OnScreen(to).Y < start.Y;
        return right == rises ? "ItemRewardFlyRight" : "ItemRewardFlyLeft";
    }

    /// <summary>Seconds until the last of so many has landed.</summary>
    public static float Launch(string picture, float size, Node from, Node to, int count, Action<int> landed, float delay = 0)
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
            seconds = FlyEffectManager.Singleton.AddFlyEffect(new AnimParameter
            {
                spriteAtlast = EffectSprite.UISingleSpriteOnUI,
                imgName = picture,
                size = new Vector2(size),
                effectName = curve,
                posFrom = new FlyPoint(from, i == 0 ? Vector2.Zero : new Vector2(cos, sin) * Scatter),
                posTo = to,
                delay = delay + (i * Interval),
                callback = () => landed(number),
            });
        }

        return seconds;
    }

    public void Note(Enum goods, int amount)
    {
        _recent.Enqueue($"{goods} {amount}");
        if (_recent.Count > Remembered)
        {
            _recent.Dequeue();
        }
    }

    private static Vector2 OnScreen(Node node) => Camera.Showing(node)?.ToScreen(node.WorldPosition) ?? default;
}
