using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.IngameUi;

/// <summary>A few words that grow out of a button and go again after a while. One that is a button goes at a tap.</summary>
public sealed class HintBubble : Component
{
    [NotCopied]
    private long _goesAt;

    public Label Text { get; set; } = null!;

    public bool IsShown => Node.Active && Growth.Forward;

    public override TickPhase Phase => TickPhase.Behaviour;

    private Tween Growth => Node.Get<TweenScale>()!;

    /// <param name="place">A sibling of the bubble.</param>
    public void ShowOver(Node place, double seconds, string key, params object?[] values)
    {
        Text.SetKey(key, values);
        Node.Position = Node.Position with { X = place.Position.X };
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
}
