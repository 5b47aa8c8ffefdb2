using Game.App;
using Game.Cloud;
using Game.Modes;

namespace Game.Social;

/// <summary>Asks many friends at once: for hearts, for help at a gate, or to shorten the wait for a riddle's box.</summary>
public sealed class UIFriendsRequest : UIWindow
{
    private FriendAsk _ask = FriendAsk.Hearts;
    private int _unanswered;

    internal AskView View { get; private set; } = null!;

    /// <param name="type">0 hearts, 1 help, 2 riddle time. The game only asks for hearts.</param>
    public static void ShowFriendRequestUI(int type) => Windows.OpenOver<UIFriendsRequest>(window => window._ask = FriendAsk.OfKind(type));

    public override void OnCreate()
    {
        View = new AskView(UIObject);
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("AddFriendBtn", UIAddFriend.ShowAddFriendUI);
        AddButtonClick("SendBtn", Send);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        View.ChooseAll();
        RefreshFriends();
    }

    public override void OnCloseWindow()
    {
        if (_ask == FriendAsk.RiddleTime && GlobalVars.CurAppFlow == TAppFlow.RiddleScreen)
        {
            Windows.Open<UIRiddleReduceTime>();
        }
    }

    public void RefreshFriends()
    {
        WindowHelper.LoadingData(this, _unanswered > 0, null);
        View.Show(_ask, CloudStore.IsLoggedIn ? _ask.Candidates : []);
    }

    private void Send()
    {
        CloudFriendData[] chosen = View.Chosen;
        if (_unanswered > 0 || chosen.Length == 0)
        {
            return;
        }

        bool allSent = true;
        _unanswered = chosen.Length;
        RefreshFriends();
        foreach (CloudFriendData friend in chosen)
        {
            _ask.Send(friend, sent =>
            {
                allSent &= sent;
                if (--_unanswered == 0)
                {
                    Report(allSent);
                }
            });
        }
    }

    /// <summary>After a failure the window comes back with those who are still to be asked.</summary>
    private void Report(bool allSent)
    {
        FriendNotices.Tell(this, allSent ? "UIAskFriendHeartSuccess" : "FriendAskFailed", comesBack: !allSent);
        if (uiWindowState == UIWindowStateEnum.Show)
        {
            RefreshFriends();
        }
    }
}
