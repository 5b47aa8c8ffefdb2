using Engine.Scenes;
using Engine.Ui;

namespace Game.Modes;

/// <summary>For the gallery: fills the list of riddles with a row in each state.</summary>
public sealed class RiddleListSample : Component
{
    protected override void OnCreate() => Node.Parent!.Find<ScrollList>("DragView")!.Show(
        RiddleSamples.All.Length,
        static (row, index) => row.Get<RiddleRow>()!.Show(RiddleSamples.All[^(index + 1)], RiddleSamples.SecondsLeft));
}
