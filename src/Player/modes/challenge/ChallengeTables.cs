/*
 * Checks the reward lists and stage pools, yielding faults lazily; RankManager's constructor
 * throws on the first, so later checks aren't reached then.
 */
using Game.Config;

namespace Game.Modes;

/// <summary>What must hold for the challenge's lines in GameConfig. Else it is off.</summary>
internal static class ChallengeTables
{
    public static IEnumerable<string> Faults()
    {
        if (CapsConfig.ChallengeReward.Length < ChallengeManager.Stages || CapsConfig.ChallengeFirstReward.Length < ChallengeManager.Stages)
        {
            yield return "GameConfig: ChallengeReward and ChallengeFirstReward need five numbers";
        }

        int[][] byRank = [CapsConfig.ChallengeReputation, CapsConfig.ChallengeGold499, CapsConfig.ChallengeGold999, CapsConfig.ChallengeGold9999, CapsConfig.ChallengeGold99999];
        // Ranks worse than all ten in WorstRanks fall into bracket 10, so index 10 must exist.
        if (byRank.Any(rewards => rewards.Length <= RankReward.WorstRanks.Count))
        {
            yield return "GameConfig: the ChallengeReward lists by rank need eleven numbers";
        }

        List<int[]> pools = CapsConfig.Instance.ChallengeLeve;
        foreach ((int index, int[] pool) in pools.Index())
        {
            // Each earlier pool can take away one of its stages.
            List<int[]> earlier = pools[..index];
            bool hasOwn = pool.Except(earlier.SelectMany(other => other)).Any();
            // Each overlapping earlier pool uses up at most one stage here: {1, 2} after {1} and
            // {2} gives 2 <= 2, a fault; after another {1, 2} alone, 2 > 1 passes.
            if (!hasOwn && pool.Distinct().Count() <= earlier.Count(other => other.Intersect(pool).Any()))
            {
                yield return $"GameConfig: ChallengeProgress{index} may have no stage left to draw";
            }
        }
    }
}
