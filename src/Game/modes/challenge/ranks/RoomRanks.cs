using Engine.Ui;
using Game.Cloud;
using Game.Config;
using Game.Social;

namespace Game.Modes;

/// <summary>How a room and its results are written, in whichever window.</summary>
internal static class RoomRanks
{
    private const int LastPlainRoom = 10_000;

    public static void NameRoom(Label label, int roomId) => label.SetKey("ChallengeRoomText", roomId > LastPlainRoom ? roomId - LastPlainRoom : roomId);

    public static int RankAt(int index, int myRank) =>
        myRank > RankManager.ListedRanks && index >= RankManager.Leaders ? myRank - RankManager.ShownAhead + index - RankManager.Leaders : index + 1;

    /// <summary>The list that <see cref="RankManager"/> has fetched last.</summary>
    public static void DisplayList(RankTable table)
    {
        RankManager ranks = RankManager.Singleton!;
        CloudChallenge[] results = [.. ranks.GetRankList().Take(RankManager.ListedRanks)];
        Display(table, [.. results.Select((result, index) => Entry(result, RankAt(index, ranks.MyRank), ranks.MyRank))], [.. results.Select(result => result.ChallengeLevel)]);
    }

    /// <param name="flags">The stages that each has won.</param>
    public static void Display(RankTable table, RankEntry[] entries, int[] flags)
    {
        string[] pictures = [.. flags.Select(count => $"pic-wt-flag{Math.Clamp(count, 0, ChallengeManager.Stages)}")];
        table.Show(entries, (row, index) => row.Find<Sprite>("LevelFlags")!.Picture = pictures[index]);
    }

    public static RankEntry OwnEntry(int rank, int score) => new(rank, "", LocalUser.Current.GetDisplayName(), OwnHead.Text, score);

    private static RankEntry Entry(CloudChallenge result, int rank, int myRank)
    {
        int score = result.ChallengeScore - CloudStore.RankingValue(result.ChallengeLevel, 0);
        return rank == myRank ? OwnEntry(rank, score) : new RankEntry(rank, result.UserId, result.ChallengeName, result.HeadUrl, score);
    }
}
