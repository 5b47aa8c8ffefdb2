using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Modes;

/// <summary>What the profile and the account keep of the daily challenge.</summary>
public static class ChallengeManager
{
    /// <summary>Of each bracket of rewards but the last.</summary>
    private static readonly int[] WorstRanks = [1, 2, 3, 4, 5, 10, 20, 50, 100, 200];

    public static bool HasOpenChallenge { get; set; }

    public static bool HasChallengeToday => HasResult && CloudGameUser.Current.ChallengeDay == GlobalVars.ServerTime.ToChallengeDay();

    public static bool HasChallengeBeforeNow => CloudStore.IsLoggedIn && CloudGameUser.Current.ChallengeCount > 0;

    /// <summary>The reward for the rank of an earlier day waits.</summary>
    public static bool CanGetChallengeReward => HasResult && !HasChallengeToday && CloudGameUser.Current.ChallengeRoomId != 0;

    /// <summary>The stages of the running challenge that are won.</summary>
    public static int CurrChallengeProgress => 0;

    /// <summary>Of the running challenge, in the player's room.</summary>
    public static int CurrChallengeRank { get; set; }

    /// <summary>The places that its last stage has gained.</summary>
    public static int CurrChallengeRankChange { get; set; }

    /// <summary>Coins spent in the running challenge.</summary>
    public static int CostCoinsInChallenge { get; set; }

    /// <summary>1 for each of the five stages whose coins were paid today.</summary>
    public static int[] CanGetChallengeRewardLevelToday { get; set; } = new int[5];

    /// <summary>As they were last fetched, like the next.</summary>
    public static List<CloudRoom> ChallengeRooms { get; set; } = [];

    public static List<CloudCommentData> Comments { get; set; } = [];

    private static bool HasResult => HasChallengeBeforeNow && CloudGameUser.Current.ChallengeLevel >= 0;

    /// <summary>What a rank earns in a room of that size, and what the next better bracket does.</summary>
    /// <param name="rank">0 counts as the last.</param>
    /// <param name="nextRank">The worst rank of that bracket; 0 if there is none.</param>
    public static void GetChallengeReward(int userCount, int rank, out int gold, out int reputation, out int nextRank, out int nextGold, out int nextReputation)
    {
        int[] golds = userCount switch
        {
            < 500 => CapsConfig.ChallengeGold499,
            < 1000 => CapsConfig.ChallengeGold999,
            < 9999 => CapsConfig.ChallengeGold9999,
            _ => CapsConfig.ChallengeGold99999,
        };
        int counted = rank != 0 ? rank : userCount != 0 ? userCount : 2;
        int bracket = WorstRanks.Count(worst => counted < 0 || worst < counted);
        gold = golds.ElementAtOrDefault(bracket);
        reputation = CapsConfig.ChallengeReputation.ElementAtOrDefault(bracket);
        nextRank = WorstRanks.ElementAtOrDefault(bracket - 1);
        nextGold = golds.ElementAtOrDefault(bracket - 1);
        nextReputation = CapsConfig.ChallengeReputation.ElementAtOrDefault(bracket - 1);
    }

    /// <summary>A new day brings its tickets.</summary>
    public static void RefreshChallengeChance()
    {
    }
}
