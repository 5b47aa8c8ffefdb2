/*
 * Ranks the player's saved result among the sorted entries of a table. RankManager stores a result
 * when a local run ends, and later asks for the rank and list; a result from another day is zeroed
 * on that request. The player is never added to the loaded entries, so the count leaves them out.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using static Game.Config.TableField;

namespace Game.Modes;

/// <summary>A room that needs no cloud: the players of a table, and today's result from the save.</summary>
internal sealed class OfflineRanking
{
    private static readonly Saved<int> Score = new("LocalChallengeDataMyScore", 0);
    private static readonly Saved<int> Level = new("LocalChallengeDataMyLevel", 0);
    private static readonly Saved<string> Day = new("LocalChallengeDataDate", "");

    private readonly List<CloudChallenge> _players = LoadLocalChallengeUserData();

    public int Count => _players.Count;

    private static string Today => GlobalVars.ServerTime.ToChallengeDay();

    /// <summary>The best first.</summary>
    /// <exception cref="InvalidDataException">The table is missing, empty or damaged.</exception>
    public static List<CloudChallenge> LoadLocalChallengeUserData() =>
    [
        .. ConfigTable.ReadWhole("LocalChallengeUser", row => Entry(row[0], Number(row[1]), Number(row[2]), row[3]))
            .OrderByDescending(player => player.ChallengeScore),
    ];

    public static void Store(int score, int level)
    {
        Score.Value = score;
        Level.Value = level;
        Day.Value = Today;
    }

    /// <summary>The player's rank, 0 without a result of today, and the list that goes with it.</summary>
    public (int Rank, List<CloudChallenge> List) Rank()
    {
        int rank = CalMyRank(out int score, out int level);
        // Rank 0 leaves here too, so the slice below starts at 15 or later.
        if (rank <= RankManager.ListedRanks)
        {
            return (rank, [.. _players.Take(RankManager.ListedRanks)]);
        }

        CloudChallenge mine = Entry(LocalUser.Current.GetDisplayName(), score, level, LocalUser.Current.LocalHead);
        int ahead = rank - 1;
        // Rank 30 gives ranks 1 to 10, 25 to 29, the player, then 31 to 34: twenty rows.
        return (rank, [.. _players.Take(RankManager.Leaders), .. _players[(ahead - RankManager.ShownAhead)..ahead], mine, .. _players.Skip(ahead).Take(RankManager.ShownBehind)]);
    }

    /// <summary>
    /// ChallengeScore holds the combined ranking value, not the raw score, so table entries compare
    /// directly with the player's key.
    /// </summary>
    private static CloudChallenge Entry(string name, int score, int level, string head) =>
        new() { ChallengeName = name, ChallengeScore = CloudStore.RankingValue(level, score), ChallengeLevel = level, HeadUrl = head };

    private int CalMyRank(out int myChallengeScore, out int myChallengeLevel)
    {
        // Without a saved day, score and level are still at their default of 0.
        if (Day.Exists && Day.Value != Today)
        {
            Store(0, 0);
        }

        myChallengeScore = Score.Value;
        myChallengeLevel = Level.Value;
        int key = CloudStore.RankingValue(myChallengeLevel, myChallengeScore);
        // Only strictly higher values count, so the player wins ties: key 70 against 90, 70, 50
        // gives rank 2.
        return key == 0 ? 0 : 1 + _players.Count(player => player.ChallengeScore > key);
    }
}
