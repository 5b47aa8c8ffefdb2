/*
 * Shows friends in rows of three and keeps track of who is chosen. Show takes the friends and
 * fills the grid through Fill; a tap on a slot comes back to OnHeadClick, which flips the choice
 * and redraws. Chosen is what the window then sends to.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>The look of the window that asks many friends at once: a grid in which all are chosen at first.</summary>
internal sealed class AskView
{
    private const int MostSlots = 20;
    private const int SlotsInARow = 3;

    private readonly Node _window;
    private readonly RowList<FriendSlot[]> _grid;
    /// <summary>
    /// Holds the exceptions, so a friend is chosen unless put here. Show leaves it alone, and a
    /// refresh keeps the player's choice.
    /// </summary>
    private readonly HashSet<CloudFriendData> _leftOut = [];

    public AskView(Node window)
    {
        _window = window;
        _grid = new(window.GetBelow<ScrollList>()!, row => [.. row.Children.Select(slot => new FriendSlot(slot, OnHeadClick))]);
    }

    public CloudFriendData[] Friends { get; private set; } = [];

    /// <summary>
    /// Worked out anew at each read, in the order of Friends.
    /// </summary>
    public CloudFriendData[] Chosen => [.. Friends.Where(friend => !_leftOut.Contains(friend))];

    public void Show(FriendAsk ask, IEnumerable<CloudFriendData> friends)
    {
        Friends = [.. friends.Take(MostSlots)];
        _window.Find("Friend")!.Active = Friends.Length > 0;
        _window.Find("Nobody")!.Active = Friends.Length == 0;
        _window.Find<Sprite>("Wish")!.Picture = ask.Picture;
        _window.Find<Label>("IntroText0")!.Key = ask.IntroKey;
        _window.Find<Label>("EmptyTipTxt")!.Key = ask == FriendAsk.RiddleTime ? ask.IntroKey : "FriendGetHeart";
        // 20 friends make seven rows, the last with two.
        _grid.Show([.. Friends.Select(friend => (Friend: friend, Card: PlayerCard.Of(friend))).Chunk(SlotsInARow)], Fill);
        ShowChoice();
    }

    /// <summary>
    /// Draws no new choice itself: call Show afterwards.
    /// </summary>
    public void ChooseAll()
    {
        _leftOut.Clear();
        _grid.Rewind();
    }

    private void Fill(FriendSlot[] slots, (CloudFriendData Friend, PlayerCard Card)[] row)
    {
        for (int i = 0; i < slots.Length; i++)
        {
            if (i < row.Length)
            {
                slots[i].Show(row[i].Friend, row[i].Card, !_leftOut.Contains(row[i].Friend));
            }
            else
            {
                // A short last row leaves slots over, which may still hold friends from an earlier
                // use.
                slots[i].Hide();
            }
        }
    }

    private void OnHeadClick(CloudFriendData friend)
    {
        // Flips one friend: adds them if absent, removes them if present.
        _leftOut.SymmetricExceptWith([friend]);
        _grid.Refresh();
        ShowChoice();
    }

    private void ShowChoice() => _window.Find<Button>("SendBtn")!.Grey = Chosen.Length == 0;
}
