using Game.App;
using Game.Config;

namespace Game.Modes;

/// <summary>The daily challenge and its ranks.</summary>
internal sealed class ChallengeFeature : Feature<RankManager>
{
    private const int Stages = 5;
    private const int Ranks = 11;

    public override void Check(ConfigCheck check)
    {
        check.That(
            CapsConfig.ChallengeReward.Length == Stages && CapsConfig.ChallengeFirstReward.Length == Stages,
            "GameConfig: ChallengeReward and ChallengeFirstReward need five numbers");
        foreach (int[] pool in CapsConfig.Instance.ChallengeLeve)
        {
            check.That(pool.Length >= Stages, "GameConfig: each ChallengeProgress needs at least five stages");
            Array.ForEach(pool, stage => check.Stage("GameConfig", stage));
        }

        int[][] byRank = [CapsConfig.ChallengeReputation, CapsConfig.ChallengeGold499, CapsConfig.ChallengeGold999, CapsConfig.ChallengeGold9999, CapsConfig.ChallengeGold99999];
        check.That(byRank.All(rewards => rewards.Length == Ranks), "GameConfig: the ChallengeReward lists by rank need eleven numbers");
    }

    public override void Forget()
    {
        ChallengeManager.HasOpenChallenge = false;
        UIChallengeNotice.BackWindow = null;
        RankManager.IsCommitingChallengeResult = false;
        ChallengeManager.CurrChallengeRank = ChallengeManager.CurrChallengeRankChange = 0;
        ChallengeManager.ChallengeRooms = [];
        ChallengeManager.Comments = [];
        ChallengeManager.CostCoinsInChallenge = 0;
        ChallengeManager.CanGetChallengeRewardLevelToday = new int[Stages];
    }
}
