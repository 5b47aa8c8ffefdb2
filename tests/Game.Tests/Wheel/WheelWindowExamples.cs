using Game.App;
using Game.Events;
using Game.Tests.AllWindows;

namespace Game.Tests.Wheel;

/// <summary>The wheel waiting for its video and with prizes of each kind; the time stages' boxes ahead, reached and collected.</summary>
public sealed class WheelWindowExamples : IWindowExamples
{
    private static readonly int[] Prizes = [2, 3, 9, 11];
    private static readonly string[] StripButtons = ["Box3", "BtnHowToPlay"];

    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UIActivityDraw>("after a video", window =>
        {
            CountDownManager.Instance.StartCountDown("LuckyDrawCountDown", 3600, CountDownManager.CountDownType.Local);
            Windows.Open(window, over: false);
        }),
        .. Prizes.Select(sector => WindowExample.Of<UIActivityDraw>($"prize {sector}", window =>
        {
            Windows.Open(window, over: false);
            window.ShowReward(LuckyWheel.Sectors[sector]);
        })),
        .. StripButtons.Select(button => WindowExample.Of<UITimeStage>(button, window =>
        {
            TimeStageSave.Load([133, 136, 140]);
            window.ShowWindow(() => window.GetChildComponent<Engine.Ui.Button>(button).OnClick!());
        })),
        .. Enumerable.Range(0, 2).Select(collected => WindowExample.Of<UITimeStageInfo>($"{collected} collected", _ =>
        {
            TimeStageSave.Load([133, 136, 140], collected, collected);
            UITimeStageInfo.PopUp(133);
        })),
    ];
}
