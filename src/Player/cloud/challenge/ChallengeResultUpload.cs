using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Cloud;

/// <summary>Sends the result of a run, if it is its day's best. What doesn't arrive stays, and is sent again another time.</summary>
/// <param name="asksAfterFailure">The player may send it again at once.</param>
internal sealed class ChallengeResultUpload(UnsentRun run, bool asksAfterFailure)
{
    private const double SecondsBeforeAsking = 0.41;

    /// <summary>The account holds one result. That of another day waits for its reward, and must stay.</summary>
    private bool HasPlace => !ChallengeManager.HasResult || ChallengeManager.ResultDay == run.Day;

    private bool IsWorthSending =>
        HasPlace
        && run.Score is not 0 and <= CloudStore.ChallengeLevelScore
        && ChallengeManager.IsBestResult(run.Stages, run.Score);

    /// <summary>Somebody else may have logged in since it failed.</summary>
    public void Start()
    {
        if (!CloudStore.IsLoggedIn || !run.IsMine)
        {
            return;
        }

        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Analytics.DesignEvent($"Challenge:ChallengeComplete{run.Stages}");
            ChallengeManager.CostCoinsInChallenge = 0;
        }

        if (!IsWorthSending)
        {
            run.Clear();
            return;
        }

        RankManager.IsCommitingChallengeResult = true;
        Analytics.DesignEvent("Challenge:UploadingResult");
        ChallengeServer.AddResult(run.Score, run.Stages, run.Day, OnAnswer);
    }

    private void OnAnswer(bool accepted)
    {
        if (accepted)
        {
            RankManager.IsCommitingChallengeResult = false;
            LocalUser.Current.GameStatistics?.FinishedChallengeStage(run.Stages);
            run.Clear();
            RankManager.Singleton?.ClearCache();
            CloudLog.Log("[kii cloud]Challenge result commited");
            Analytics.DesignEvent("Challenge:UploadedResult");
            return;
        }

        Analytics.DesignEvent("Challenge:UploadFailed");
        if (asksAfterFailure)
        {
            Timer.AddDelayFunc(SecondsBeforeAsking, () => News.Tell(new ResultNotSent(this)));
        }
        else
        {
            RankManager.IsCommitingChallengeResult = false;
        }
    }
}
