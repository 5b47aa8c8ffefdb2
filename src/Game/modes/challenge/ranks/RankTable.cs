using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Social;

namespace Game.Modes;

/// <summary>A list of ranks in which the player's own row stays in view: it scrolls with its place, and waits at the edge beyond which that lies.</summary>
public sealed class RankTable : Component
{
    private const int LettersOfName = 8;

    private RowList<RankRow>? _rows;
    private int _ownIndex = -1;

    public override TickPhase Phase => TickPhase.Layout;

    public ScrollList List { get; set; } = null!;

    public RankRow Own { get; set; } = null!;

    /// <summary>From the list's edge to the middle of a row that touches it.</summary>
    public float Margin { get; set; }

    /// <param name="finish">Fills what else a row has, by its index.</param>
    public void Show(IReadOnlyList<RankEntry> entries, Action<Node, int> finish)
    {
        (int Index, RankEntry Entry)[] shown = [.. entries.Select(entry => entry with { Name = Cut(entry.Name) }).Index()];
        _rows ??= new RowList<RankRow>(List, MakeRow);
        _rows.Show(shown, RefreshRankItem);
        _ownIndex = Array.FindIndex(shown, one => one.Entry.IsOwn);
        Own.Node.Active = _ownIndex >= 0;
        if (_ownIndex >= 0)
        {
            RefreshRankItem(MakeRow(Own.Node), shown[_ownIndex]);
            OnTick();
        }

        void RefreshRankItem(RankRow row, (int Index, RankEntry Entry) one)
        {
            row.Show(one.Entry);
            finish(row.Node, one.Index);
        }
    }

    public void Rewind() => _rows?.Rewind();

    protected override void OnTick()
    {
        if (_ownIndex < 0)
        {
            return;
        }

        float edge = (Node.Get<Sprite>()!.Height / 2f) - Margin;
        float y = edge + (List.Step.Y * _ownIndex) - List.Node.Get<ScrollView>()!.Offset.Y;
        Own.Node.Position = new Vector3(0, Math.Clamp(y, -edge, edge), 0);
    }

    private static RankRow MakeRow(Node node)
    {
        RankRow row = node.Get<RankRow>()!;
        node.Get<Button>()!.OnClick = () => UIUserInfo.ShowDetailsByUserId(row.Entry!.UserId);
        return row;
    }

    private static string Cut(string name) =>
        new StringInfo(name) is { LengthInTextElements: > LettersOfName } letters ? letters.SubstringByTextElements(0, LettersOfName) + "..." : name;
}
