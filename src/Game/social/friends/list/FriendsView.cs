/*
 * Holds the state that the friends' rows read, and draws all that surrounds them. Show ranks the
 * friends and redraws the tab, SetDeleting and FlipMark redraw through ShowMarks, and Update only
 * passes on the time. Waiting is changed by the owner and becomes visible when the rows are next
 * redrawn.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>The look of the friends' tab: the player's own row over the ranked friends, and the buttons that go with the mode.</summary>
internal sealed class FriendsView
{
    private readonly Node _tab;
    private readonly RowList<FriendRow> _list;
    /// <summary>
    /// Collected as the list makes them, so that Update can reach them without going through the
    /// list.
    /// </summary>
    private readonly List<FriendRow> _rows = [];
    private readonly PlayerPlate _me;

    public FriendsView(Node tab)
    {
        _tab = tab;
        _me = new PlayerPlate(tab.Find("MyInfoItem")!);
        _list = FriendLists.Below(tab.Find("FriendList")!, node =>
        {
            _rows.Add(new FriendRow(node, this));
            return _rows[^1];
        });
    }

    public Action<CloudFriendData>? OnAsk { get; set; }

    public FriendEntry[] Entries { get; private set; } = [];

    public int MyRank { get; private set; }

    public DateTime Now { get; private set; }

    public bool IsDeleting { get; private set; }

    /// <summary>To be deleted.</summary>
    public HashSet<CloudFriendData> Marked { get; } = [];

    /// <summary>Those about whom the cloud has yet to answer.</summary>
    public HashSet<CloudFriendData> Waiting { get; } = [];

    public void Show(PlayerCard me, IEnumerable<CloudFriendData> friends, DateTime now)
    {
        // Set before the list is shown, because each row works out its remaining time from it.
        Now = now;
        Entries = FriendEntry.Ranked(friends, me.Stars, now);
        // With 50 stars against friends with 70, 50 and 30, two have at least as many, so the
        // player is third. Ranked gives those friends the ranks 1, 2 and 4.
        MyRank = 1 + Entries.Count(entry => entry.Card.Stars >= me.Stars);
        _me.Show(me);
        _tab.Find<RankBadge>("MyInfoItem/Rank")!.Show(MyRank);
        _tab.Find<Label>("FriendCount")!.SetKey("TxtFriendLimit", $"{Entries.Length}/{CloudGameUser.MostGameFriends}");
        _tab.Find("Ranking")!.Active = Entries.Length > 0;
        _tab.Find("NoFriends")!.Active = Entries.Length == 0;
        _list.Show(Entries, static (row, entry) => row.Show(entry));
    }

    public void SetDeleting(bool deleting)
    {
        IsDeleting = deleting;
        _tab.Find("BtnGroup1")!.Active = !deleting;
        _tab.Find("BtnGroup2")!.Active = deleting;
        // Cleared on entering the mode as well as on leaving it, so no mark carries over to the
        // next time.
        Marked.Clear();
        ShowMarks();
    }

    public void FlipMark(CloudFriendData friend)
    {
        // Adds the friend if they aren't in the set and removes them if they are.
        Marked.SymmetricExceptWith([friend]);
        ShowMarks();
    }

    public void Rewind() => _list.Rewind();

    /// <summary>Lets the countdowns run.</summary>
    public void Update(DateTime now)
    {
        // Ranks and entries stay as the last Show made them.
        Now = now;
        foreach (FriendRow row in _rows)
        {
            row.Update();
        }
    }

    private void ShowMarks()
    {
        _tab.Find<Button>("DelBtn1")!.Grey = Marked.Count == 0;
        _list.Refresh();
    }
}
