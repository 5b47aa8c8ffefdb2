using Engine.Scenes;
using Engine.Ui;

namespace Game.Social;

/// <summary>Rank, head, name and score on a plate, which is golden for the player. The head opens the profile.</summary>
public sealed class RankRow : Component
{
    public RankBadge Rank { get; set; } = null!;

    public SocialHeadTexture Head { get; set; } = null!;

    public Label PlayerName { get; set; } = null!;

    public Label Score { get; set; } = null!;

    [field: NotCopied]
    public RankEntry? Entry { get; private set; }

    public void Show(RankEntry entry)
    {
        Entry = entry;
        Node.Get<Sprite>()!.Picture = entry.IsOwn ? "RowGold" : "Row";
        Rank.Show(entry.Rank);
        Head.DisplayHeadOfRecord(entry.Head);
        PlayerName.Text = entry.Name;
        Score.Write($"{entry.Score}");
    }

    protected override void OnCreate() => Head.Node.Get<Button>()!.OnClick = () =>
    {
        if (Entry is not null)
        {
            UIUserInfo.ShowDetailsByUserId(Entry.UserId);
        }
    };
}
