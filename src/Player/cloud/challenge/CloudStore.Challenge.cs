using Game.App;
using Game.Modes;

namespace Game.Cloud;

/// <summary>Rooms, results and ranks of the daily challenge.</summary>
public sealed partial class CloudStore
{
    private readonly WeekBoard _weekBoard = new();

    /// <summary>As <see cref="GetChallengeWeekRank"/> has left it, the best first.</summary>
    public List<CloudChallengeMonthData> ChallengeWeekList => _weekBoard.List;

    /// <summary>The player's place in that list, for the lobby to set.</summary>
    public int ChallengeWeekRank { get; set; }

    /// <summary>As <see cref="GetChallengeLevelScoreRankList"/> has left it.</summary>
    public List<CloudChallenge> CurrLevelChallengeRankList { get; } = [];

    /// <param name="callback">Gets the number of players in the room, the player's rank, the results and all rooms.</param>
    public void GetChallengeList(Action<int, int, List<CloudChallenge>, List<CloudRoom>> callback, Action? onError) => ChallengeRanks.GetList(callback, onError);

    public void QueryChallengeRooms(Action<List<CloudRoom>> onSuccess, Action? onError) => ChallengeRooms.Query(onSuccess, onError);

    public void ChangeChallengeRoom(int roomid, Action? sucCallback, Action? failedCallback) => ChallengeRooms.Join(roomid, sucCallback, failedCallback);

    /// <summary>Joins the open room with the most free places, if it has more than ten.</summary>
    public void AutoJoinRoom(List<CloudRoom> rooms, Action? sucCallBack, Action? failedCallBack) => ChallengeRooms.JoinEmptiest(rooms, sucCallBack, failedCallBack);

    public void AutoJoinRoom(Action? sucCallBack, Action? failedCallBack) =>
        QueryChallengeRooms(rooms => AutoJoinRoom(rooms, sucCallBack, failedCallBack), failedCallBack);

    /// <summary><see cref="RankManager.IsCommitingChallengeResult"/> holds until it has arrived or the player has given up waiting.</summary>
    /// <param name="level">The stages that were won.</param>
    /// <param name="date">The day on which the run began; none for today.</param>
    public void UploadChallengeData(int score, int level, DateTime? date = null)
    {
        UnsentRun run = UnsentRun.Mine;
        run.End(date ?? GlobalVars.ServerTime.Date, level, score);
        new ChallengeResultUpload(run, asksAfterFailure: true).Start();
    }

    /// <summary>Sets the rank of the running challenge and its change, in <see cref="ChallengeManager"/>.</summary>
    public void GetMyChallengeRankByScore(int level, int score, Action? callback, Action? onError = null) => ChallengeRanks.Rank(level, score, callback, onError);

    /// <summary>Today's results in the room that have ended after so many stages.</summary>
    public void GetChallengeLevelScoreRankList(int level, int minScore, bool clearlist, Action? onSuccess = null, Action? onError = null) => ChallengeRanks.GetOfLevel(
        level,
        minScore,
        results =>
        {
            CurrLevelChallengeRankList.ReplaceWith(clearlist ? results : [.. CurrLevelChallengeRankList, .. results]);
            onSuccess?.Invoke();
        },
        onError);

    /// <summary>Books the claim in the account. Paying it into the save is the caller's part.</summary>
    /// <param name="onError">There is nothing to claim, or the upload has failed: then the player is told so, and can claim again.</param>
    public void GetChallengeReward(Action? onSuccess, Action? onError) => ChallengeClaim.Claim(CurrentUser, onSuccess, onError);

    /// <summary>Offers this week's reputation to the week's board.</summary>
    public void UploadMonthChallengeData(Action? onSuccess = null, Action? onError = null) => _weekBoard.Upload(onSuccess, onError);

    public void GetChallengeWeekRank(int week, Action? onSuccess, Action? onError) => _weekBoard.Fetch(week, onSuccess, onError);
}
