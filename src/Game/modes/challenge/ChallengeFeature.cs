using System.Text.Json.Nodes;
using Backend;
using Engine.Scripts;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Modes;

/// <summary>The daily challenge and its ranks: what scripts can read of them, and what their tables must hold.</summary>
internal sealed class ChallengeFeature : Feature
{
    private const int FewestInPool = 10;

    public override void AddTo(Dump dump) => dump.Add("challenge", () => RankManager.Singleton is { } ranks ? Describe(ranks) : "none");

    public override void Check(ConfigCheck check)
    {
        foreach (string fault in ChallengeTables.Faults())
        {
            check.That(false, fault);
        }

        foreach (int[] pool in CapsConfig.Instance.ChallengeLeve)
        {
            check.That(pool.Length >= FewestInPool, "GameConfig: each ChallengeProgress needs at least ten stages");
            Array.ForEach(pool, stage => check.Stage("GameConfig", stage));
        }

        check.That(OfflineRanking.LoadLocalChallengeUserData().Count > 0, "LocalChallengeUser: there is no player");
    }

    public override void Forget() => UIChallengeNotice.BackWindow = null;

    private static JsonObject Describe(RankManager ranks) => new()
    {
        ["open"] = ChallengeManager.HasOpenChallenge,
        ["day"] = GlobalVars.ServerTime.ToChallengeDay(),
        ["stages"] = ChallengeManager.GetChallengeStageStr(GlobalVars.ServerTime),
        ["tickets"] = ChallengeManager.Tickets,
        ["passed"] = string.Join(',', LocalUser.Current.HasPassedChallenge),
        ["paid"] = string.Join(',', ChallengeManager.CanGetChallengeRewardLevelToday),
        ["reputation"] = LocalUser.Current.Reputation,
        ["list"] = $"{ranks.CurLoadingState}",
        ["rank"] = ranks.MyRank,
        ["players"] = ranks.CurrChallengeUserCount,
        ["listed"] = Listed(ranks.GetRankList().Select(result => (result.UserId, result.ChallengeName, result.ChallengeLevel))),
        ["week"] = Listed(CloudStore.Instance?.ChallengeWeekList.Select(entry => (entry.UserId, entry.UserName, entry.Reputation)) ?? []),
        ["run"] = new JsonObject
        {
            ["progress"] = ChallengeManager.CurrChallengeProgress,
            ["score"] = ChallengeManager.CurrChallengeScore,
            ["rank"] = ChallengeManager.CurrChallengeRank,
            ["liveRank"] = ChallengeManager.SavedCurrChallengeRank,
            ["rankChange"] = ChallengeManager.CurrChallengeRankChange,
        },
        ["result"] = CloudStore.IsLoggedIn ? Describe(CloudGameUser.Current) : "none",
    };

    /// <summary>The real players of a list, in its order, such as "Ann:4 Bob:2".</summary>
    private static string Listed(IEnumerable<(string UserId, string Name, int Value)> rows) =>
        string.Join(' ', rows.Where(row => !LocalBackend.IsMadeUp(row.UserId)).Select(row => $"{row.Name}:{row.Value}"));

    private static JsonObject Describe(CloudGameUser account) => new()
    {
        ["day"] = account.ChallengeDay,
        ["stages"] = account.ChallengeLevel,
        ["score"] = account.ChallengeScore,
        ["room"] = account.ChallengeRoomId,
        ["waits"] = ChallengeManager.CanGetChallengeReward,
    };
}
