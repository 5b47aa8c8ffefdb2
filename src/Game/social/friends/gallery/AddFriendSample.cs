/*
 * Fills the add-friend window with sample players through the same SuggestionRow that the real
 * window uses, then wires its tabs. The buttons do nothing here.
 */
using Engine.Scenes;

namespace Game.Social;

/// <summary>For the gallery: suggestions that are open, waiting and sent.</summary>
public sealed class AddFriendSample : Component
{
    private static readonly RowState[] States = [RowState.Open, RowState.Done, RowState.Open, RowState.Waiting];

    public int Rows { get; set; }

    public int Tab { get; set; }

    protected override void OnCreate()
    {
        Node window = Node.Parent!;
        FriendLists.Below(window.Find("Users")!, node => new SuggestionRow(node, _ => { })).Show(
            [.. SampleFriends.Friends(Rows).Select(PlayerCard.Of).Index()],
            static (row, entry) => row.Show(entry.Index, entry.Item, States[entry.Index % States.Length]));
        SampleTabs.Wire(window, Tab, "Users", "AddFriend");
    }
}
