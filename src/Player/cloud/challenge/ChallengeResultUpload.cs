using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Cloud;

/// <summary>Sends the result of a run, if it is its day's best. After a failure the player may send it again.</summary>
internal sealed class ChallengeResultUpload(int score, int level, DateTime day)
{
    private const double SecondsBeforeAsking = 0.41;

    /// <summary>The account holds one result. That of another day waits for its reward, and must stay.</summary>
    private bool HasPlace => !ChallengeManager.HasResult || ChallengeManager.ResultDay == day;

    private bool IsWorthSending =>
        HasPlace
        && score is not 0 and <= CloudStore.ChallengeLevelScore
        && ChallengeManager.IsBestResult(level, score);

    public void Start()
    {
        if (!CloudStore.IsLoggedIn)
        {
            return;
        }

        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Analytics.DesignEvent($"Challenge:ChallengeComplete{level}");
            ChallengeManager.CostCoinsInChallenge = 0;
        }

        if (!IsWorthSending)
        {
            UnsentRun.Mine.Clear();
            return;
        }

        UnsentRun.Mine.Note(day, level, score);
        RankManager.IsCommitingChallengeResult = true;
        Analytics.DesignEvent("Challenge:UploadingResult");
        ChallengeServer.AddResult(score, level, day, OnAnswer);
    }

    /// <summary>It has arrived, or the player doesn't want it sent again.</summary>
    public static void End()
    {
        RankManager.IsCommitingChallengeResult = false;
        UnsentRun.Mine.Clear();
    }

    private void OnAnswer(bool accepted)
    {
        if (!accepted)
        {
            Analytics.DesignEvent("Challenge:UploadFailed");
            Timer.AddDelayFunc(SecondsBeforeAsking, () => News.Tell(new ResultNotSent(this)));
            return;
        }

        End();
        LocalUser.Current.GameStatistics?.FinishedChallengeStage(level);
        CloudLog.Log("[kii cloud]Challenge result commited");
        Analytics.DesignEvent("Challenge:UploadedResult");
    }
}
