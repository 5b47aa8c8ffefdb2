using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Cloud;

/// <summary>Sends the result of a run, if it is the day's best. After a failure the player may send it again.</summary>
internal sealed class ChallengeResultUpload(int score, int level)
{
    private const double SecondsBeforeAsking = 0.41;

    private readonly DateTime _day = GlobalVars.ServerTime.Date;

    /// <summary>The server counts it for the day on which it arrives, in the place of any result that waits for its reward.</summary>
    private bool IsOfItsDay => _day == GlobalVars.ServerTime.Date && (ChallengeManager.HasChallengeToday || !ChallengeManager.HasResult);

    private bool IsWorthSending =>
        IsOfItsDay
        && score is not 0 and <= CloudStore.ChallengeLevelScore
        && (level, score).CompareTo((CloudGameUser.Current.ChallengeLevel, CloudGameUser.Current.ChallengeScore)) >= 0;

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

        if (IsWorthSending)
        {
            RankManager.IsCommitingChallengeResult = true;
            Analytics.DesignEvent("Challenge:UploadingResult");
            ChallengeServer.AddResult(score, level, OnAnswer);
        }
    }

    public static void GiveUp() => RankManager.IsCommitingChallengeResult = false;

    private void OnAnswer(bool accepted)
    {
        if (!accepted)
        {
            Analytics.DesignEvent("Challenge:UploadFailed");
            Timer.AddDelayFunc(SecondsBeforeAsking, () => News.Tell(new ResultNotSent(this)));
            return;
        }

        RankManager.IsCommitingChallengeResult = false;
        LocalUser.Current.GameStatistics?.FinishedChallengeStage(level);
        CloudLog.Log("[kii cloud]Challenge result commited");
        Analytics.DesignEvent("Challenge:UploadedResult");
    }
}
