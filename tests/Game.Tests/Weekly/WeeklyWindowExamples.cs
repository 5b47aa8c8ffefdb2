using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Tests.AllWindows;

namespace Game.Tests.Weekly;

/// <summary>The chase in each of its states.</summary>
public sealed class WeeklyWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        .. Enum.GetValues<ChasingState>().Select(state => In<UIChasingInfo>(state)),
        WindowExample.Of<UIChasingInfo>("one more win", window =>
        {
            Windows.Open(window, over: false);
            window.GetChildComponent<Label>("LabelDes").Key = "Chasing_Des4Last";
        }),
        In<UIChasingReward>(ChasingState.GetKey),
        In<UIChasingTip>(ChasingState.GetBox),
        .. ((string[])["Chasing", "Collection", "TimeStage", "Halloween", "Christmas", "a new event"]).Select(LeftOf),
        WindowExample.Of<UICollectionReward>("the video", window =>
        {
            Windows.Open(window, over: false);
            window.GetChild("ButtonClaimDouble").Active = true;
        }),
    ];

    private static WindowExample LeftOf(string source) => WindowExample.Of<UILeftOver>($"of {source}", window =>
    {
        DB.SetString("EventLeftOvers", $"{source}=gold:20,item:29-1-30,item:5-1");
        Windows.Open(window, over: false);
    });

    /// <summary>Not started, it has lost its key.</summary>
    private static WindowExample In<T>(ChasingState state)
        where T : UIWindow, new() => WindowExample.Of<T>($"{state}", window =>
        {
            ChasingDay day = ChasingManager.Instance!.Day;
            day.State.Value = state;
            day.IsHadBox.Value = state != ChasingState.StartChasing;
            day.StartLimitDate.Value = state == ChasingState.GetBox ? SteadyClock.UtcNow : default;
            day.StartStageId.Value = WeeklyEvents.NewestStage - 3;
            Windows.Open(window, over: false);
        });
}
