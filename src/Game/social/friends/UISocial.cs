using Game.App;

namespace Game.Social;

/// <summary>The player's friends under one tab, and their messages under the other.</summary>
public sealed class UISocial : UIWindow
{
    public const int FriendsTabIndex = 0;
    public const int InboxTabIndex = 1;

    private const int NoTab = -1;

    private SlidingTabs _tabs = null!;

    /// <summary>It outlasts a window that covers this one.</summary>
    internal int SelectTabIndex { get; private set; } = NoTab;

    internal FriendsTab Friends { get; private set; } = null!;

    internal InboxTab Inbox { get; private set; } = null!;

    /// <summary>Opens it at the inbox if anything waits there.</summary>
    public static void ShowSocialUI() => Windows.Open<UISocial>(window => window.SelectTabIndex = NoTab);

    public override void OnCreate()
    {
        Friends = new FriendsTab(this);
        Inbox = new InboxTab(this, Refresh);
        _tabs = GetChildComponent<SlidingTabs>("Tabs");
        _tabs.OnSelect = ShowTab;
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Friends.View.SetDeleting(false);
        if (SelectTabIndex == NoTab)
        {
            SelectTabIndex = Inbox.Load() ? InboxTabIndex : FriendsTabIndex;
            Friends.View.Rewind();
            Inbox.View.Rewind();
        }

        SelectTab(SelectTabIndex);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (SelectTabIndex == FriendsTabIndex)
        {
            Friends.View.Update(FriendAsk.Now);
        }
    }

    public override void OnCloseWindow() => SelectTabIndex = NoTab;

    public void SelectTab(int tabindex)
    {
        _tabs.Select(tabindex, atOnce: true);
        ShowTab(tabindex);
    }

    private void ShowTab(int tabindex)
    {
        SelectTabIndex = tabindex;
        GetChild("Friend").Active = tabindex == FriendsTabIndex;
        GetChild("Message").Active = tabindex == InboxTabIndex;
        Refresh();
    }

    private void Refresh()
    {
        if (SelectTabIndex == FriendsTabIndex)
        {
            Friends.RefreshFriends();
        }
        else if (SelectTabIndex == InboxTabIndex)
        {
            Inbox.RefreshMessage();
        }
    }
}
