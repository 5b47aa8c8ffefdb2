using Engine.Ui;
using Game.App;
using Game.Modes;
using Game.Tests.AllWindows;

namespace Game.Tests.Riddles;

/// <summary>The screen and the list in each state of a riddle.</summary>
public sealed class RiddleWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        .. RiddleSamples.All.Select(status => WindowExample.Of<UIRiddle>($"{status.State}", window =>
        {
            window.ShowWindow();

            // Outside of its flow it doesn't go back to the player's own riddle.
            GlobalVars.CurAppFlow = TAppFlow.Map;
            new RiddleScene(window.UIObject).Show(status);
        })),
        .. RiddleSamples.All.Chunk(4).Select(rows => WindowExample.Of<UIRiddleRetry>($"from {rows[0].State}", window =>
        {
            Windows.Open<UIRiddleRetry>();
            window.GetChildComponent<ScrollList>("DragView").Show(rows.Length, (row, index) => row.Get<RiddleRow>()!.Show(rows[index], RiddleSamples.SecondsLeft));
        })),
    ];
}
