using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Play;

namespace Game.Rewards;

/// <summary>Asks before a stage is given up with a streak at stake, in play or over the offer to play on.</summary>
public sealed class UIWinningBreak : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("ButtonQuit", static () => GameState.Instance.QuitGame());
        AddButtonClick("ButtonPlayOn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        WinningStreak streak = WinningStreak.Instance!;
        StageName.WriteTo(GetChildComponent<Label>("Title"));
        GetChildComponent<Label>("Words").Key = StageTry.Current is { IsStageFinish: true } ? "GameQuitWon" : "StreakWarning";
        GetChildComponent<Label>("Level").Text = $"{streak.TempLevel}";
        StreakSigns.Show(GetChild("Specials"), streak.Data.SpecialsOf(streak.TempLevel));
    }
}
