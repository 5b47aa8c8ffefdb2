using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;

namespace Game.Modes;

/// <summary>For the gallery: fills the list of riddles, whose rows go through all states, or the speed-up window.</summary>
public sealed class RiddleWindowSample : Component
{
    public int Rows { get; set; } = RiddleManager.MAX_LEVEL;

    /// <summary>The first row's state, as an index of <see cref="RiddleSamples.All"/>.</summary>
    public int First { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        if (Node.Find<TimeNumber>("OpenBoxTimeTxt") is { } time)
        {
            time.SetSecond(RiddleSamples.SecondsLeft);
            UIRiddleReduceTime.Write(Node, RiddleManager.RiddleBoxType.Silver, OpeningPrice.Of(RiddleSamples.SecondsLeft));
            return;
        }

        RiddleStatus[] states = RiddleSamples.All;
        new RowList<RiddleRow>(Node.Find<ScrollList>("DragView")!, static node => node.Get<RiddleRow>()!).Show(
            [.. Enumerable.Range(0, Rows).Select(index => states[(First + index) % states.Length] with { Data = states[0].Data with { level = index + 1 } })],
            static (row, status) => row.Show(status, RiddleSamples.SecondsLeft));
    }
}
