using Foundation;
using Game.App;
using Game.Cloud;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Game.Booking;

/// <summary>
/// All that the end of a try changes, entry by entry. It is written once and in one tick, so the save holds all of it or
/// nothing. An entry that fails is logged and costs no other. A feature that counts wins or losses adds its line here.
/// </summary>
public sealed class StageBookkeeping
{
    private readonly StageOutcome _outcome;
    private readonly List<WinReward> _rewards = [];

    private StageBookkeeping(StageOutcome outcome) => _outcome = outcome;

    /// <returns>The outcome, with what it has paid.</returns>
    public static StageOutcome RefreshData(StageOutcome outcome)
    {
        var books = new StageBookkeeping(outcome);
        books.Enter(StageCounters.Count);
        if (outcome.IsWon)
        {
            books.BookWin();
        }
        else
        {
            books.BookLoss();
        }

        books.BookEither();
        return outcome with { Rewards = books._rewards };
    }

    private void BookWin()
    {
        Enter(_ => HeartManager.ExitStageRecoverHeart(), _outcome.Festival is null);

        // These two look at the newest stage, so they come before it moves on.
        Enter(_ => CollectionManager.Instance?.AddCollectCount(), _outcome.Festival is null);
        Enter(won => ChasingManager.Instance?.ChangeStateWhenWin(won.Stage), _outcome.IsFirstWin);
        Enter(_ => ChasingManager.Instance?.CheckActive());
        BookRewards();

        Enter(_ => GlobalVars.InvokeStarterStep(StarterStep.Stage1Win), _outcome is { IsOfTheMap: true, Stage: 1 });
        Enter(AdFreeTest.Review, _outcome.IsFirstWin);
        Enter(ResultReports.Milestone, _outcome.IsFirstWin);
        Enter(StageProgress.Advance, _outcome.IsNewestWon);
        Enter(_ => PetManager.Instance?.OnStageFinished(), _outcome.IsFirstWin);
        Enter(won => Analytics.SetLevel(won.Stage + 1), _outcome.OpensNext);
        Enter(StageProgress.AnnounceArea, _outcome.OpensNext);

        // Its window leads into the next stage, so it joins the queue after the others.
        Enter(won => WinningStreak.Instance?.BookWin(won));

        Enter(ResultReports.FirstStars, _outcome is { IsOfTheMap: true, StarsBefore: 0 });
        Enter(StageCounters.JudgeTries, _outcome is { IsOfTheMap: true, StarsBefore: 0 });
        Enter(StageCounters.JudgeFirstStages);
        Enter(StageProgress.KeepStars, _outcome.IsOfTheMap && _outcome.Stars > _outcome.StarsBefore);
        Enter(Gate.BookWin, _outcome.IsOfTheMap);
        Enter(StageProgress.KeepScore, _outcome.IsNewBest);
        Enter(UploadScore, _outcome.IsNewBest);
        Enter(static _ => News.Tell(StageNews.Won), _outcome.IsOfTheMap);
        Enter(ResultReports.Payments, _outcome.Flow == TAppFlow.GameMode_Normal);

        Enter(StageProgress.AdvanceFestival, _outcome.Festival is not null);
        Enter(_ => FestivalManager.Instance?.LevelPassAnalytics(), _outcome.Festival is not null);
        Enter(won => RiddleManager.Instance?.PassCurrentSubLevel(won.Stars, won.Score), _outcome.IsRiddle);
        Enter(_ => SubscribeManager.Instance?.StageFailNumber = 0);
    }

    /// <summary>What a win pays, judged by the progress before it. It is shown in this order.</summary>
    private void BookRewards()
    {
        EnterReward(WinReward.Piggy, won => PiggyManager.Instance?.BookWin(won) == true);
        EnterReward(WinReward.HardStage, HardStageReward.BookWin);
        Enter(GiftBox.BookWin);
    }

    private void BookLoss()
    {
        Enter(_ => HeartManager.ExitStageLoseHeart());
        Enter(ResultReports.Loss);
        Enter(_ => FestivalManager.Instance?.LevelFail(), _outcome.Festival is not null);
        Enter(_ => FestivalManager.Instance?.LoginPush(), !HeartManager.CanUseHeart() && _outcome.Festival is null);
        Enter(_ => SubscribeManager.Instance?.PushWhenNoHeart(), !HeartManager.CanUseHeart());
        Enter(lost => SubscribeManager.Instance?.PushWhenFail(lost.Stage));
    }

    private void BookEither()
    {
        Enter(StageProgress.FinishLesson, _outcome.IsOfTheMap);
        Enter(static _ => News.Tell(StageNews.Over));
        Enter(_ => MissionManager.Instance?.InvokeMission(MissionManager.MissionCase.GetStars));
        Enter(_ => MissionManager.Instance?.InvokeMission(MissionManager.MissionCase.FinishStageWithStar));
        Enter(_ => MissionManager.Instance?.InvokeMission(MissionManager.MissionCase.FinishStage));
        Enter(_ => CloudLoginManager.Instance?.UploadUserData());
        Enter(ended => ResultInterstitial.Instance.Try(ended));
    }

    private static void UploadScore(StageOutcome won)
    {
        if (CloudStore.IsLoggedIn)
        {
            News.Tell(SavingNews.Begun);
            CloudStore.Instance!.UploadLevelData(
                won.Stage, won.Score, won.Stars, tag: "", static () => News.Tell(SavingNews.Done), static () => News.Tell(SavingNews.Failed));
        }
        else
        {
            CloudStore.Instance?.UploadLevelData(won.Stage, won.Score, won.Stars, tag: "");
        }
    }

    /// <param name="entry">Says whether there is something to show.</param>
    private void EnterReward(WinReward reward, Func<StageOutcome, bool> entry) => Enter(won =>
    {
        if (entry(won))
        {
            _rewards.Add(reward);
        }
    });

    private void Enter(Action<StageOutcome> entry, bool isDue = true)
    {
        if (isDue)
        {
            Guard.Run($"Refresh Data in stage {_outcome.Stage}", () => entry(_outcome));
        }
    }
}
