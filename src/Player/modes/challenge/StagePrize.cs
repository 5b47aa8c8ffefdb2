using Game.Config;

namespace Game.Modes;

/// <summary>The coins that lie beside a stage on the road.</summary>
/// <param name="IsFirstPass">No run has ever won the stage.</param>
/// <param name="IsDue">They haven't been paid today.</param>
public readonly record struct StagePrize(int Coins, bool IsFirstPass, bool IsDue)
{
    public static StagePrize[] AllOfToday() => [.. Enumerable.Range(0, ChallengeManager.Stages).Select(Of)];

    public static StagePrize Of(int index)
    {
        bool isFirstPass = LocalUser.Current.HasPassedChallenge[index] == 0;
        return new StagePrize(Table(isFirstPass).ElementAtOrDefault(index), isFirstPass, IsDue: ChallengeManager.CanGetChallengeRewardLevelToday[index] == 0);
    }

    /// <summary>The coins of the five stages.</summary>
    public static int[] Table(bool isFirstPass) => isFirstPass ? CapsConfig.ChallengeFirstReward : CapsConfig.ChallengeReward;
}
