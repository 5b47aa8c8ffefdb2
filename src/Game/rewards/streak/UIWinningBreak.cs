using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Asks before a stage is given up with a streak at stake, in play or over the offer to play on.</summary>
public sealed class UIWinningBreak : UIWindow
{
    private bool _isAtStake;

    public override void OnCreate()
    {
        AddButtonClick("ButtonQuit", static () => GameState.Instance.QuitGame());
        AddButtonClick("ButtonPlayOn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        WinningStreak streak = WinningStreak.Instance!;
        _isAtStake = streak.IsAtStake;
        StageName.WriteTo(GetChildComponent<Label>("Title"));
        GetChild("Heart/Minus").Active = HeartManager.IsHeartAtStake;
        GetChildComponent<Label>("Words").Key = StageTry.Current switch
        {
            { IsStageFinish: true } => "GameQuitWon",
            _ => HeartManager.IsHeartAtStake ? "StreakWarning" : "StreakWarningFree",
        };
        GetChildComponent<Label>("Level").Text = $"{streak.TempLevel}";
        StreakSigns.Show(GetChild("Specials"), streak.Data.SpecialsOf(streak.TempLevel));
    }

    /// <summary>When the round ends, leaving costs something else, and whoever still wants to is asked anew.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_isAtStake && WinningStreak.Instance is { TimeLeft.Ticks: 0 })
        {
            _isAtStake = false;
            Close();
        }
    }
}
