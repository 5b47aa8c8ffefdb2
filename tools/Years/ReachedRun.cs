using Game.App;
using Game.Cloud;
using Game.Modes;

namespace Tools.Years;

/// <summary>What a run of the challenge has come to, with a round that was won. Whatever ends it, the account must learn of it.</summary>
internal sealed record ReachedRun(string? Account, DateTime Day, int Stages, int Score)
{
    /// <summary>None outside of a run, and before its first win.</summary>
    public static ReachedRun? Now => ChallengeRun.IsPlayed && ChallengeRun.Result is { StagesWon: > 0 } last
        ? new ReachedRun(CloudGameUser.Current.UserId, ChallengeManager.RunDay, last.StagesWon, last.Score + last.Bonus)
        : null;

    /// <summary>Its result has had the time to arrive, and none waits to be sent again. A clock that was set back may not have come to its day again.</summary>
    public bool IsSettled =>
        CloudStore.IsLoggedIn && CloudGameUser.Current.UserId == Account && !ChallengeRun.IsPlayed
        && CloudTransport.Instance!.Pending == 0 && !RankManager.IsCommitingChallengeResult && UnsentRun.Mine.Day == default && Day <= GlobalVars.ServerTime.Date;

    /// <summary>Another day's result that waits for its reward stays, and so does what was claimed since.</summary>
    public bool Counts => ChallengeManager.HasResult && ChallengeManager.ResultDay == Day
        ? (CloudGameUser.Current.ChallengeLevel, CloudGameUser.Current.ChallengeScore).CompareTo((Stages, Score)) >= 0
        : ChallengeManager.HasResult || ChallengeManager.ResultDay > Day;
}
