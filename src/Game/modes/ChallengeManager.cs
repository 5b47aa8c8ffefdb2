namespace Game.Modes;

/// <summary>What the profile keeps of the daily challenge.</summary>
public static class ChallengeManager
{
    public static bool HasOpenChallenge { get; set; }

    public static bool HasChallengeToday => false;

    /// <summary>1 for each of the five stages whose coins were paid today.</summary>
    public static int[] CanGetChallengeRewardLevelToday { get; set; } = new int[5];
}
