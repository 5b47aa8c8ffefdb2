using Engine.Ui;
using Game.App;
using Game.Booking;
using Game.Events;
using Game.IngameUi;
using Game.Rewards;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.Result;

/// <summary>The forms of the gallery, and the question before quitting wherever it is asked.</summary>
public sealed class ResultWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        .. ResultSamples.All.Select(sample => WindowExample.Of<UIRetry>(sample.Name, result =>
        {
            result.Outcome = sample.Outcome;
            Windows.Open<UIRetry>();
            result.ShowEffect();
        })),
        .. AfterBothEntries<UIQuitGame>(),
        .. AfterBothEntries<UIWinningBreak>(),
        WindowExample.Of<UIQuitGame>("riddle", _ =>
        {
            GlobalVars.CurAppFlow = TAppFlow.GameMode_Riddle;
            Windows.Open<UIQuitGame>();
            GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        }),
        .. Enum.GetValues<FestivalType>().Except([FestivalType.None]).Select(type => WindowExample.Of<UIQuitGame>($"{type}", _ =>
        {
            FestivalManager festival = FestivalManager.Instance!;
            festival.SetCurrentActivity(type);
            festival.isFestivalMode = true;
            Windows.Open<UIQuitGame>();
            festival.isFestivalMode = false;
        })),
        Asking("last life", "Christmas_Quit_Des2"),
        Asking("last try after the end", "Festival_Quit_Over"),
        Asking("all gifts", "Christmas_Quit_Free"),
        Asking("goals met", "GameQuitWon"),
        WindowExample.Of<UIMessageBox>("last stage", _ => ResultExits.Next(new StageOutcome(1, Board.TGameFailReason.None, 1, 1) { IsLast = true })),
    ];

    /// <summary>Whether the stage has cost a heart or not.</summary>
    private static IEnumerable<WindowExample> AfterBothEntries<T>()
        where T : UIWindow, new() =>
    [
        WindowExample.Of<T>("heart paid", _ =>
        {
            HeartManager.EnterStage();
            Windows.Open<T>();
            HeartManager.ExitStageRecoverHeart();
        }) with { InStage = true },
        WindowExample.Of<T>("no heart paid", _ =>
        {
            HeartManager.ExitStageRecoverHeart();
            Windows.Open<T>();
        }) with { InStage = true },
    ];

    private static WindowExample Asking(string @case, string words) => WindowExample.Of<UIQuitGame>(@case, window =>
    {
        Windows.Open<UIQuitGame>();
        window.GetChildComponent<Label>("LabelDes").Key = words;
    });
}
