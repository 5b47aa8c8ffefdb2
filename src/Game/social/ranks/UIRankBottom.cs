/*
 * Ranks the player on the current stage, among friends or in the world as the tab says.
 * RefreshFriendsRank is the one way in for both tabs: showing the window, choosing a tab and a
 * change of login all lead there. It checks the stage, then shows the wait, the lack of a
 * connection, the friends' ranks at once, or the world's once the cloud has answered. Ranks keeps
 * the result for readers outside.
 */
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Map;

namespace Game.Social;

/// <summary>The strip below the windows before and after a stage, which ranks the player on it among friends or in the world.</summary>
public sealed class UIRankBottom : UIWindow
{
    private const int FriendsTab = 0;

    private RankStrip Strip => field ??= GetChildComponent<RankStrip>("FriendBottomBg");
    private SlidingTabs Tabs => field ??= GetChildComponent<SlidingTabs>();

    private KiiLoginState? _seenLogin;

    /// <summary>Counts the refreshes, so that a board that comes late doesn't cover another tab or stage.</summary>
    private int _refresh;

    /// <summary>None while they are waited for, or can't be had.</summary>
    public StageRanks? Ranks { get; private set; }

    public bool ShowsFriends => Tabs.Selected == FriendsTab;

    private static KiiLoginState? Login => CloudLoginManager.Instance?.CurrLoginState;

    private static int Stage => GlobalVars.CurStageNum;

    /// <summary>
    /// Stages count from 1 and the array from 0. IsStagePossible has to pass first, or the index
    /// may lie outside.
    /// </summary>
    private static int OwnScore => LocalUser.Current.StageScores[Stage - 1];

    public override void OnCreate()
    {
        Tabs.OnSelect = _ => RefreshFriendsRank();
        AddButtonClick("BtnRankBottom", () => Windows.Get<UIStageInfo>().ChangeBottom(Windows.Get<UITimeStage>()));
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GetChild("BtnRankBottom").Active = Windows.IsVisible<UIStageInfo>() && TimeStageManager.Instance is { Active: true };
        Tabs.Select(FriendsTab, atOnce: true);
        RefreshFriendsRank();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // The login is polled here; the refresh stores the state it saw, so one change leads to
        // one refresh.
        if (_seenLogin != Login)
        {
            RefreshFriendsRank();
        }
    }

    public void RefreshFriendsRank()
    {
        _seenLogin = Login;
        Ranks = null;
        // Raised before any branch, so a world board still on its way is outdated even if this
        // refresh shows friends or stops at the stage check.
        _refresh++;
        if (!IsStagePossible())
        {
            return;
        }

        if (Login == KiiLoginState.Logining)
        {
            Strip.ShowLoading(OwnEntry(RankBadge.Unranked));
        }
        else if (Login != KiiLoginState.LoginSuccess)
        {
            Show(null);
        }
        else if (ShowsFriends)
        {
            // With friends at 900, 500 and 300 and an own score of 500, two are as good or better:
            // the player gets rank 3 and the friends 1, 2 and 4.
            Show(StageRanks.AmongFriends(CloudGameUser.Current.Friends, Stage, OwnScore));
        }
        else
        {
            AskForTheBoard();
        }
    }

    private static bool IsStagePossible()
    {
        // With 10 scores, stages 1 to 10 pass, while 0 and 11 are logged and refused.
        string? fault = LocalUser.Current.StageScores.Length < Stage ? "LocalUser.Current.StageScores.Length < GlobalVars.CurStageNum"
            : Stage <= 0 ? "GlobalVars.CurStageNum < 0"
            : null;
        if (fault is not null)
        {
            Log.Error(fault);
        }

        return fault is null;
    }

    private static RankEntry OwnEntry(int rank) => new(rank, "", LocalUser.Current.GetDisplayName(), OwnHead.Text, OwnScore);

    private void AskForTheBoard()
    {
        int refresh = _refresh;
        // Worked out before the request, so the board is compared with the score of the stage it
        // was asked for.
        int ownValue = CloudStore.RankingValue(LocalUser.Current.StageStars[Stage - 1], OwnScore);
        Strip.ShowLoading(OwnEntry(RankBadge.Unranked));
        CloudStore.Instance!.GetLevelScoreData(
            Stage,
            GlobalVars.IsInRiddles ? "Riddle" : "",
            board => ShowIfWanted(StageRanks.InTheWorld(board, CloudGameUser.Current.UserId, ownValue)),
            () => ShowIfWanted(null));

        void ShowIfWanted(StageRanks? ranks)
        {
            if (refresh == _refresh && Visible)
            {
                Show(ranks);
            }
        }
    }

    /// <summary>Friends' scores come once a day, so nobody can say that none of them has won the stage.</summary>
    private void Show(StageRanks? ranks)
    {
        Ranks = ranks;
        // The order matters: null means no ranks could be had, on either tab, and must be ruled
        // out before an empty list is explained.
        string whyNone = ranks is null ? "RankNoConnection"
            : !ShowsFriends ? "RankNobody"
            : CloudGameUser.Current.Friends.Count > 0 ? "RankNoScores"
            : "RankNoFriends";
        Strip.Show(OwnEntry(ranks?.OwnRank ?? RankBadge.Unranked), ranks?.Others ?? [], whyNone);
    }
}
