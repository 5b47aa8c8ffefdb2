/*
 * One cell of the grid in AskView. It holds no choice of its own: a tap only passes the friend to
 * the callback, and the new look arrives with the next Show.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.Cloud;

namespace Game.Social;

/// <summary>A friend in the grid, whom a tap chooses or leaves out.</summary>
internal sealed class FriendSlot
{
    private readonly Node _node;
    private readonly SocialHeadTexture _head;
    private readonly Label _name;
    private readonly Node _selected;
    private CloudFriendData _friend = null!;

    public FriendSlot(Node node, Action<CloudFriendData> onHeadClick)
    {
        _node = node;
        _head = node.Find<SocialHeadTexture>("SocialHead")!;
        _name = node.Find<Label>("NameLabel")!;
        _selected = node.Find("Selected")!;
        // Head and slot share one handler, so a tap on either does the same. It reads _friend when
        // tapped, which lets the slot be reused.
        node.Get<Button>()!.OnClick = _head.Node.Get<Button>()!.OnClick = () => onHeadClick(_friend);
    }

    public void Show(CloudFriendData friend, PlayerCard card, bool selected)
    {
        _friend = friend;
        // Undoes an earlier Hide.
        _node.Active = true;
        _node.Get<Sprite>()!.Picture = selected ? "RowGreen" : "RowGrey";
        _head.DisplayHeadOfRecord(card.Head);
        _name.Text = card.Name;
        _selected.Active = selected;
    }

    public void Hide() => _node.Active = false;
}
