using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Foundation;

namespace Game.IngameUi;

/// <summary>A few words that grow out of a button and go again after a while. One that is a button goes at a tap.</summary>
public sealed class HintBubble : Component
{
    /// <summary>How far to either side the words may go, so that the narrowest window shows all of their cloud.</summary>
    private const float Reach = 294;

    [NotCopied]
    private long _goesAt;

    [NotCopied]
    private Node? _place;

    public Label Text { get; set; } = null!;

    /// <summary>What the words stay below, seen from the bubble's parent.</summary>
    public float Ceiling
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    } = float.PositiveInfinity;

    public bool IsShown => Node.Active && Growth.Forward;

    public override TickPhase Phase => TickPhase.Behaviour;

    private Tween Growth => Node.Get<TweenScale>()!;

    /// <param name="place">A sibling of the bubble.</param>
    public void ShowOver(Node place, double seconds, string key, params object?[] values)
    {
        Text.SetKey(key, values);
        _place = place;
        Arrange();
        Node.Active = true;
        Growth.Restart();
        _goesAt = Scene.Clock.Tick + Ticks.FromSeconds(seconds);
    }

    public void Hide() => Growth.PlayBackward();

    protected override void OnCreate()
    {
        Node.Get<Button>()?.OnClick = Hide;
        Growth.Finished.Add(() => Node.Active = Growth.Forward);
    }

    protected override void OnTick()
    {
        if (Scene.Clock.Tick == _goesAt)
        {
            Hide();
        }
    }

    private void Arrange()
    {
        if (_place is null)
        {
            return;
        }

        Node words = Text.Node;
        Vector3 at = _place.Position;
        Node.Position = at with { Y = Math.Min(at.Y, Ceiling - words.Position.Y - Text.Max.Y) };
        float spare = Math.Max(0, Reach - (Text.Width / 2));
        words.Position = words.Position with { X = Math.Clamp(at.X, -spare, spare) - at.X };
        if (Node.Get<BoxCollider>() is { } touched)
        {
            touched.Center = new Vector2(words.Position.X, words.Position.Y);
            touched.Size = new Vector2(Text.Width, Text.Height);
        }
    }
}
