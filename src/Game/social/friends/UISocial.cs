using Engine.Scenes;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>The player's friends under one tab, and their messages under the other.</summary>
public sealed class UISocial : UIWindow
{
    public const int FriendsTabIndex = 0;
    public const int InboxTabIndex = 1;

    private const int NoTab = -1;

    /// <summary>Seconds in which new mail may still change what is seen. What comes later is for the next opening.</summary>
    private const double LongestWait = 1;

    private SlidingTabs Tabs => field ??= GetChildComponent<SlidingTabs>();

    /// <summary>Keeps fingers off tabs and lists while mail may change them: no row moves under one.</summary>
    private Node Hold => field ??= GetChild();

    private double _heldUntil;
    private bool _isLoading;

    /// <summary>It outlasts a window that covers this one.</summary>
    internal int SelectTabIndex { get; private set; } = NoTab;

    internal FriendsTab Friends { get; private set; } = null!;

    internal InboxTab Inbox { get; private set; } = null!;

    /// <summary>Opens it at the inbox if anything waits there, though it may only just have been sent.</summary>
    public static void ShowSocialUI() => Windows.Open<UISocial>(window => window.SelectTabIndex = NoTab).LoadMail();

    public override void OnCreate()
    {
        Friends = new FriendsTab(this);
        Inbox = new InboxTab(this, Refresh);
        Tabs.OnSelect = ShowTab;
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Friends.View.SetDeleting(false);
        if (SelectTabIndex == NoTab)
        {
            SelectTabIndex = ChooseTab();
            Friends.View.Rewind();
            Inbox.View.Rewind();
        }

        SelectTab(SelectTabIndex);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        Hold.Active &= Timer.GetGameTimeSinceStartUp() < _heldUntil;
        if (SelectTabIndex == FriendsTabIndex)
        {
            Friends.View.Update(FriendAsk.Now);
        }
    }

    public override void OnCloseWindow()
    {
        SelectTabIndex = NoTab;
        Hold.Active = false;
    }

    public void SelectTab(int tabindex)
    {
        Tabs.Select(tabindex, atOnce: true);
        ShowTab(tabindex);
    }

    private int ChooseTab() => Inbox.Load() ? InboxTabIndex : FriendsTabIndex;

    /// <summary>Once for each opening, but never twice at a time.</summary>
    private void LoadMail()
    {
        Hold.Active = CloudStore.IsLoggedIn;
        _heldUntil = Timer.GetGameTimeSinceStartUp() + LongestWait;
        if (Hold.Active && !_isLoading)
        {
            _isLoading = true;
            CloudStore.Instance!.RefreshPublicData(CloudGameUser.Current, OnLoaded, OnLoaded);
        }
    }

    private void OnLoaded()
    {
        _isLoading = false;
        FriendNotices.RefreshMap();
        if (Hold.Active)
        {
            Hold.Active = false;
            int tab = ChooseTab();
            if (tab != SelectTabIndex)
            {
                Tabs.Select(tab, atOnce: uiWindowState != UIWindowStateEnum.Show);
            }

            ShowTab(tab);
        }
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
