using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Social;

/// <summary>The face of the strip of ranks: the player's card, and beside it the others', the wait for them, or why there are none.</summary>
public sealed class RankStrip : Component
{
    public RankRow Own { get; set; } = null!;

    public ScrollList Others { get; set; } = null!;

    public Node Loading { get; set; } = null!;

    public Label Note { get; set; } = null!;

    private RowList<RankRow> Rows => field ??= new RowList<RankRow>(Others, node => node.Get<RankRow>()!);

    /// <param name="whyNone">The key of what is said if there are no others.</param>
    public void Show(RankEntry own, IReadOnlyList<RankEntry> others, string whyNone)
    {
        Own.Show(own);
        Own.Rank.Show(own.Rank, isEarned: own.Score > 0);
        Note.Key = whyNone;
        Loading.Active = false;
        Rows.Show(others, static (row, entry) => row.Show(entry));
        Rows.Rewind();
    }

    public void ShowLoading(RankEntry own)
    {
        Show(own, [], "");
        Others.Empty!.Active = false;
        Loading.Active = true;
    }
}
