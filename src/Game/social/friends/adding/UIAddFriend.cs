using Game.App;
using Game.Cloud;
using Game.Shop;

namespace Game.Social;

/// <summary>The two ways to a new friend: the day's suggestions, and a player's number.</summary>
public class UIAddFriend : UIWindow
{
    public const int SuggestionsTab = 0;
    public const int NumberTab = 1;

    private const int MostSuggestions = 10;

    private SlidingTabs Tabs => field ??= GetChildComponent<SlidingTabs>();

    private readonly HashSet<string> _unanswered = [];
    private RowList<SuggestionRow> _list = null!;
    private NumberForm _form = null!;

    /// <summary>False until it is shown anew; being uncovered asks for no other suggestions.</summary>
    private bool _hasBegun;

    /// <summary>Tells the answer to this opening from a late one to the last.</summary>
    private int _opening;

    /// <summary>None while they are on their way.</summary>
    internal List<CloudFriendNomination>? FriendNominations { get; private set; }

    internal int SelectedTab => Tabs.Selected;

    public static void ShowAddFriendUI() => Windows.Open<UIAddFriend>(window => window._hasBegun = false);

    /// <summary>Opens it with the suggestions that it holds, and asks for some only if it has none.</summary>
    public static void ShowFriendUI() => Windows.Open<UIAddFriend>(window =>
    {
        window._hasBegun = window.FriendNominations is not null;
        window.SelectTab(SuggestionsTab);
    });

    public override void OnCreate()
    {
        _form = new NumberForm(this);
        _list = FriendLists.Below(GetChild("Users"), node => new SuggestionRow(node, OnAddFriend));
        Tabs.OnSelect = _ => ShowTab();
        AddButtonClick("CancelBtn", Leave);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        if (_hasBegun)
        {
            return;
        }

        int opening = ++_opening;
        _hasBegun = true;
        FriendNominations = null;
        _list.Rewind();
        Tabs.Select(SuggestionsTab, atOnce: true);
        ShowTab();
        CloudStore.Instance!.GetNominationFriends(found => Suggest(opening, found), () => Suggest(opening, []));
    }

    public override void OnCloseWindow() => _hasBegun = false;

    public void SelectTab(int tabindex)
    {
        Tabs.Select(tabindex);
        ShowTab();
    }

    public void OnAddFriend(int index)
    {
        CloudFriendNomination stranger = FriendNominations![index];
        if (StateOf(stranger) != RowState.Open || FriendNotices.AskForName())
        {
            return;
        }

        _unanswered.Add(stranger.UserId);
        RefreshNominationFriends();
        CloudStore.Instance!.UploadGameMessage(stranger.UserId, KiiMsgType.SendFriendRequest, () => OnAnswer(stranger, sent: true), () => OnAnswer(stranger, sent: false));
    }

    internal RowState StateOf(CloudFriendNomination stranger) =>
        stranger.HasSendRequest ? RowState.Done : _unanswered.Contains(stranger.UserId) ? RowState.Waiting : RowState.Open;

    /// <summary>In a stage the player has come here for want of hearts, and still has none.</summary>
    private protected virtual void Leave()
    {
        Close();
        if (BaseApplication.BaseSingleton.CurStateEnum == StateEnum.Game)
        {
            Windows.OpenOver<UINoMoreHearts>();
        }
    }

    private protected virtual void RefreshNominationFriends()
    {
        WindowHelper.LoadingData(this, FriendNominations is null, null);
        _list.Show(
            [.. (FriendNominations ?? []).Select((stranger, index) => (Index: index, Card: PlayerCard.Of(stranger), State: StateOf(stranger)))],
            static (row, entry) => row.Show(entry.Index, entry.Card, entry.State));
    }

    /// <summary>A player who has gone on to the number meanwhile stays there.</summary>
    private void Suggest(int opening, List<CloudFriendNomination> found)
    {
        if (opening != _opening)
        {
            return;
        }

        FriendNominations = [.. found.Take(MostSuggestions)];
        RefreshNominationFriends();
        if (found.Count == 0 && SelectedTab == SuggestionsTab)
        {
            SelectTab(NumberTab);
        }
    }

    private void OnAnswer(CloudFriendNomination stranger, bool sent)
    {
        _unanswered.Remove(stranger.UserId);
        stranger.HasSendRequest = sent;
        RefreshNominationFriends();
        if (sent)
        {
            FriendNotices.Chime();
        }
        else
        {
            FriendNotices.Toast("AddFriendMsg3");
        }
    }

    private void ShowTab()
    {
        GetChild("Users").Active = SelectedTab == SuggestionsTab;
        GetChild("AddFriend").Active = SelectedTab == NumberTab;
        _form.RefreshAddFriend();
        RefreshNominationFriends();
        if (SelectedTab == NumberTab)
        {
            _form.Focus();
        }
    }
}
