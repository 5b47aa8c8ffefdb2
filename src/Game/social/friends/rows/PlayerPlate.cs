using Engine.Scenes;
using Engine.Ui;

namespace Game.Social;

/// <summary>The left side of every row: head and name, and stage and stars where the row has room for them. The head opens the profile.</summary>
internal sealed class PlayerPlate
{
    private readonly SocialHeadTexture _head;
    private readonly Label _name;
    private readonly Label? _stage;
    private readonly Label? _stars;
    private string _userId = "";

    public PlayerPlate(Node row)
    {
        _head = row.Find<SocialHeadTexture>("SocialHead")!;
        _name = row.Find<Label>("UserName")!;
        _stage = row.Find<Label>("StageNum");
        _stars = row.Find<Label>("StarNum");
        _head.Node.Get<Button>()!.OnClick = () => UIUserInfo.ShowDetailsByUserId(_userId);
    }

    public void Show(PlayerCard player)
    {
        _userId = player.UserId;
        _head.DisplayHeadOfRecord(player.Head);
        _name.Text = player.Name;
        _stage?.Write($"{player.Stage}");
        _stars?.Write($"{player.Stars}");
    }
}
