using Game.Cloud;

namespace Game.Social;

/// <summary>For the gallery: a board whose names are as awkward as real ones.</summary>
internal static class SamplePlayers
{
    private static readonly string[] Names =
    [
        "Marigold", "Jonas", "さくらんぼ", "Pip", "Екатерина Великая", "น้องแมวน้ำ", "[ff0000]Red[-]", "Two\nlines & \"more\"", new string('W', 200), "小熊猫",
    ];

    /// <param name="own">The player's rank.</param>
    public static RankEntry[] Board(int count, int own) =>
    [
        .. Enumerable.Range(1, count).Select(rank =>
            new RankEntry(rank, rank == own ? "" : $"player{rank}", Names[(rank - 1) % Names.Length], $"{1 + (rank * 5 % HeadPictures.BuiltInCount)}", 128_400 - (rank * 2_350))),
    ];
}
