using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Offers;

namespace Game.Play;

/// <summary>
/// The ways in which a try ends, and the one back into play. A win is booked when the board has ended as won, a
/// loss when the player gives up: once, in that tick, and before any window shows it.
/// </summary>
public sealed class StageEnding(StageTry stage) : SilentListener
{
    private const double OfferDelay = 0.5;
    private const double WonResultDelay = 1;
    private const double LostResultDelay = 1.3;
    private const double FailedBannerTime = 0.3;

    private bool _hadBonusPhase;

    /// <summary>None until it is booked, and none where no result follows.</summary>
    public StageOutcome? Outcome { get; private set; }

    /// <summary>It is won or given up, and nothing changes that any more.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>The board is lost by its steps or its bombs, and the player may still go on. To be asked before anything is paid.</summary>
    public bool CanPlayOn => stage.IsAlive && !IsDecided && stage.Game.FailReason
        is TGameFailReason.StepLimit or TGameFailReason.TimeBombIsBombed or TGameFailReason.StepLimitAndTimeBombIsBombed;

    private static GameState State => GameState.Instance;

    /// <summary>A festival takes the place of the result, except after a loss that had no offer to play on.</summary>
    private FestivalManager? ChargingFestival =>
        stage.Game.FailReason is not (TGameFailReason.CanNotRestore or TGameFailReason.ScoreNotEnough) && FestivalManager.Instance is { isFestivalMode: true } festival
            ? festival
            : null;

    /// <summary>Goes on with more steps, more time for the bombs, or both, as it was lost. All pop-ups close.</summary>
    /// <param name="from">The picture of the offer, from which the steps fly to their counter.</param>
    public bool PlayOn(int steps, Node? from)
    {
        if (!CanPlayOn || !stage.Steps.Continue(steps, from))
        {
            return false;
        }

        stage.Statistics.addStepCount += steps == PlayOnTerms.PaidSteps ? 1 : 0;
        State.DropPopUpWindows();
        GameLogic.Singleton.ResumeGame(needShowUI: true);
        return true;
    }

    /// <summary>The player accepts a loss, or quits a game that still runs. All pop-ups close, and the result follows.</summary>
    public void GiveUp()
    {
        if (!stage.IsAlive || IsDecided || stage.Game.IsWon)
        {
            return;
        }

        if (CanPlayOn)
        {
            PurchaseTest.CountLoss();
        }

        IsDecided = true;
        stage.Pay();
        stage.Game.Quit();
        if (ChargingFestival is { } festival)
        {
            festival.LevelFail();
        }
        else
        {
            Book();
        }

        State.DropPopUpWindows();
        GameLogic.Singleton.ResumeGame(needShowUI: false);
        stage.After(EndShows.PlayTimeBombBombedAnimation(stage), ShowLoss);
    }

    /// <summary>The stage is left, but not given up: who has met the goals has won, whatever would still have come.</summary>
    public void TakeWin()
    {
        if (!GlobalVars.EditStageMode && stage.Game.QuickEnd())
        {
            // It is booked at the end of the tick, as ever.
            stage.Tick();
        }
    }

    public override void PhaseChanged(TGameFlow phase) => _hadBonusPhase |= phase == TGameFlow.EGameState_BonusPhaseAnim;

    public override void StageEnded(bool won, TGameFailReason reason)
    {
        if (reason != TGameFailReason.QuitBySelf)
        {
            stage.After(0, won ? Win : EndGameFailed);
        }
    }

    private static void ShowResult(bool lost)
    {
        if (ChallengeRun.IsPlayed)
        {
            State.PopUpChallengeStageUI(refresh: true);
        }
        else
        {
            State.PopUpRetryUI(bShowReduceHeart: lost);
        }
    }

    private void Book()
    {
        if (ChallengeRun.IsPlayed)
        {
            ChallengeRun.Book(stage.Game.IsWon);
        }
        else
        {
            Outcome = TryBooking.Book(stage);
        }

        BaseApplication.BaseSingleton.SaveRunning();
    }

    private void Win()
    {
        IsDecided = true;
        stage.Pay();
        stage.Skill.BookWin(_hadBonusPhase);
        Book();
        stage.Bars.HideUI(hideHead: true);
        stage.Head.HurryStars();
        EndShows.PlayEndGameAnim(stage, won: true);
        stage.After(WonResultDelay, ShowWin);
        StageReports.Won(stage.Number, stage.Game.Score, stage.Statistics.useItemCount > 0);
    }

    private void ShowWin()
    {
        if (Outcome is { IsOfTheMap: true } && !_hadBonusPhase)
        {
            Windows.Get<UIDialog>().TriggerDialog(stage.Number, DialogTriggerPos.StageEnd, stage.WhileAlive(static () => State.PopUpRetryUI(false)));
        }
        else
        {
            ShowResult(lost: false);
        }
    }

    private void EndGameFailed()
    {
        stage.Bars.HideUI(hideHead: false);
        stage.After(OfferDelay, () =>
        {
            if (CanPlayOn)
            {
                Windows.Get<UIGameEnd>().OnStageLost(stage);
                State.PopUpGameEndUI();
            }
            else if (stage.Game.IsOver && !IsDecided)
            {
                State.PopUpGameEndSpecialUI();
            }
        });
    }

    private void ShowLoss()
    {
        stage.Bars.HideUI(hideHead: true);
        EndShows.PlayEndGameAnim(stage, won: false);
        Announcer.Hold(stage, UIStageTarget.In(UIStageTarget.TargetMode.GameFailed), FailedBannerTime);
        stage.After(LostResultDelay, () =>
        {
            if (ChargingFestival is { } festival)
            {
                festival.ShowFestivalMap();
            }
            else
            {
                ShowResult(lost: true);
            }
        });
    }
}
