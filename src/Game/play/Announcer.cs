using Game.App;
using Game.Board;
using Game.Config;
using Game.IngameUi;

namespace Game.Play;

/// <summary>Calls out what the player should know in the middle of a game: praise, hurry, a reshuffle, the bonus phase.</summary>
internal sealed class Announcer(StageTry stage) : SilentListener
{
    private const double HurryTime = 2.5;
    private const double PraiseTime = 1.2;
    private const double ReshuffleTime = 1;

    private bool _hasHurried;

    public override void TurnEnded(ScoreState move)
    {
        if (stage.Game.Flow != TGameFlow.EGameState_Playing || stage.IsStageFinish || stage.Game.IsBombed || stage.Game.IsOutOfSteps)
        {
            return;
        }

        bool isPraised = move.ComboCount >= UIBloomingTime.ShortestChain;
        if (isPraised)
        {
            Windows.Get<UIBloomingTime>().Chain = move.ComboCount;
            Call<UIBloomingTime>("ComboBlooming", PraiseTime);
        }

        // One would cover the other.
        stage.After(isPraised ? PraiseTime : 0, Hurry);
    }

    /// <summary>The sign says how many are left.</summary>
    public override void StepsChanged(int stepsLeft) => TakeBack<UIHurryUp>();

    /// <summary>With the last one there is no hurry any more.</summary>
    public override void GoalCollected(int slot, TBlockColor kind, Position cell, Position eatPos, int flight)
    {
        if (stage.IsStageFinish)
        {
            TakeBack<UIHurryUp>();
        }
    }

    public override void PhaseChanged(TGameFlow phase)
    {
        if (phase == TGameFlow.EGameState_ResortAnim)
        {
            Hold(stage, UIStageTarget.In(UIStageTarget.TargetMode.AutoResort), ReshuffleTime);
        }
        else if (phase == TGameFlow.EGameState_BonusPhaseAnim)
        {
            GlobalVars.Sounds?.PlaySound("ShowTime");
            Hold(stage, Windows.Get<UIShowTime>(), GameEnviroment.Instance.ShowTimeDuration);
        }
    }

    /// <summary>A bomb can end the game with the very move that has earned a call, and SKIP while the bonus phase is announced.</summary>
    public override void StageEnded(bool won, TGameFailReason reason)
    {
        TakeBack<UIShowTime>();
        TakeBack<UIHurryUp>();
        TakeBack<UIBloomingTime>();
    }

    /// <summary>Shows a window, and lets it stand for so many seconds once it is there.</summary>
    internal static void Hold(StageTry stage, UIWindow window, double seconds) =>
        window.ShowWindow(() => stage.After(seconds, () => window.HideWindow(true)));

    private static void TakeBack<T>()
        where T : UIWindow => Windows.Shown<T>()?.HideWindow(true);

    private void Hurry()
    {
        if (!_hasHurried && stage is { IsStageFinish: false, Game: { IsOver: false, StepsLeft: StepDisplay.FewSteps } })
        {
            _hasHurried = true;
            Call<UIHurryUp>("StepLeft5Warning", HurryTime);
        }
    }

    private void Call<T>(string sound, double seconds)
        where T : UIWindow, new()
    {
        GlobalVars.Sounds?.PlaySound(sound);
        Windows.Get<T>().ShowWindow();
        stage.After(seconds, static () => Windows.Get<T>().HideWindow(true));
    }
}
