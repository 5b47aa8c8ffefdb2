using Game.Cloud;

namespace Game.Social;

/// <summary>The player's place among others on one stage. The others' ranks leave it free, and whoever is as good stands above.</summary>
/// <param name="Others">The best first.</param>
public sealed record StageRanks(int OwnRank, IReadOnlyList<RankEntry> Others)
{
    private const int Places = 20;

    public static StageRanks AmongFriends(IEnumerable<CloudFriendData> friends, int stage, int ownScore)
    {
        RankEntry[] best =
        [
            .. friends.Where(friend => friend.FinishedStage >= stage)
                .Select(friend => new RankEntry(0, friend.FriendUserId, friend.DisplayName, friend.HeadUrl, friend.Scores.ElementAtOrDefault(stage - 1)))
                .OrderByDescending(entry => entry.Score)
                .Take(Places),
        ];
        return Around(best.Count(entry => entry.Score >= ownScore), best);
    }

    /// <param name="board">The best first. The player's own entry in it is left out.</param>
    /// <param name="ownValue">A <see cref="CloudStore.RankingValue"/>.</param>
    public static StageRanks InTheWorld(IEnumerable<CloudLevelData> board, string? ownId, int ownValue)
    {
        CloudLevelData[] best = [.. board.Where(entry => entry.UserId != ownId).Take(Places)];
        int above = best.Count(entry => entry.Score >= ownValue);
        StageRanks ranks = Around(above, best.Select(entry => new RankEntry(0, entry.UserId, entry.DisplayName, entry.Head, entry.Score - CloudStore.RankingValue(entry.Star, 0))));
        return above < Places ? ranks : ranks with { OwnRank = RankBadge.Unranked };
    }

    private static StageRanks Around(int above, IEnumerable<RankEntry> others) =>
        new(above + 1, [.. others.Select((entry, i) => entry with { Rank = i < above ? i + 1 : i + 2 })]);
}
