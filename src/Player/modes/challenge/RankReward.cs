using Game.Config;

namespace Game.Modes;

/// <summary>What a rank earns when its day is over, and what the next better bracket of ranks does.</summary>
/// <param name="Reputation">As many pet points come with it.</param>
/// <param name="NextRank">The worst rank of that bracket; 0 if there is none.</param>
public readonly record struct RankReward(int Gold, int Reputation, int NextRank, int NextGold, int NextReputation)
{
    /// <summary>Of each bracket but the last.</summary>
    public static IReadOnlyList<int> WorstRanks { get; } = [1, 2, 3, 4, 5, 10, 20, 50, 100, 200];

    /// <param name="rank">0 counts as the last.</param>
    internal static RankReward Of(int players, int rank)
    {
        int[] golds = players switch
        {
            < 500 => CapsConfig.ChallengeGold499,
            < 1000 => CapsConfig.ChallengeGold999,
            < 9999 => CapsConfig.ChallengeGold9999,
            _ => CapsConfig.ChallengeGold99999,
        };
        int[] reputations = CapsConfig.ChallengeReputation;
        int counted = rank != 0 ? rank : players != 0 ? players : 2;
        int bracket = WorstRanks.Count(worst => counted < 0 || worst < counted);
        int better = bracket - 1;
        return new RankReward(
            golds.ElementAtOrDefault(bracket),
            reputations.ElementAtOrDefault(bracket),
            WorstRanks.ElementAtOrDefault(better),
            golds.ElementAtOrDefault(better),
            reputations.ElementAtOrDefault(better));
    }
}
