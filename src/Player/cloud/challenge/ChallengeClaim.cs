using Game.App;
using Game.Modes;

namespace Game.Cloud;

/// <summary>Turns the result of an earlier day into reputation in the account. If that can't be uploaded, the result is put back.</summary>
internal static class ChallengeClaim
{
    /// <summary>What it changes in the account.</summary>
    public static readonly string[] Keys =
    [
        "ChallengeScore", "ChallengeLevel", "ChallengeRank", "ChallengeDay", "ChallengeReputation", "ChallengeFriendPoint",
        "PeriodRankScore", WeekBoard.WeekKey, "ChallengeRoomId",
    ];

    public static void Claim(CloudGameUser me, Action? onSuccess, Action? onError)
    {
        if (!ChallengeManager.CanGetChallengeReward)
        {
            onError?.Invoke();
            return;
        }

        Action takeBack = me.Remember(Keys);
        Book(me, ChallengeManager.GetChallengeReward(RankManager.Singleton?.CurrChallengeUserCount ?? 0, me.ChallengeRank).Reputation);
        CloudLoginManager.Instance!.UploadUserData(onSuccess, () =>
        {
            takeBack();
            onError?.Invoke();
            News.Tell(ClaimNews.Failed);
        });
    }

    private static void Book(CloudGameUser me, int reputation)
    {
        me.ChallengeScore = 0;
        me.ChallengeLevel = -1;
        me.ChallengeRank = 0;
        me.ChallengeDay = GlobalVars.ServerTime.ToChallengeDay();
        me.ChallengeReputation += reputation;
        me.ChallengeFriendPoint += reputation;
        WeekBoard.AddPoints(me, reputation);
        if (ChallengeManager.ChallengeRooms.Exists(room => room.RoomId == me.ChallengeRoomId && room.IsActivity))
        {
            me.ChallengeRoomId = 0;
        }
    }
}
