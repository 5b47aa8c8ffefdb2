namespace Game.Modes;

/// <summary>What the profile keeps of the daily challenge.</summary>
public static class ChallengeManager
{
    public static bool HasOpenChallenge { get; set; }

    public static bool HasChallengeToday => false;

    public static bool HasChallengeBeforeNow => false;

    /// <summary>The reward for the rank of an earlier day waits.</summary>
    public static bool CanGetChallengeReward => false;

    /// <summary>The stages of the running challenge that are won.</summary>
    public static int CurrChallengeProgress => 0;

    /// <summary>Coins spent in the running challenge.</summary>
    public static int CostCoinsInChallenge { get; set; }

    /// <summary>1 for each of the five stages whose coins were paid today.</summary>
    public static int[] CanGetChallengeRewardLevelToday { get; set; } = new int[5];
}
