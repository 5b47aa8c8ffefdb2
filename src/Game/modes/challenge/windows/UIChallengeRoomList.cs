/*
 * Lists the rooms the player could move to and carries out the move. A toggle's filter goes
 * through refreshData to Offered, which drops the player's own room and those in state 0. A row
 * calls Join, which may ask first, and then ChangeRoom holds a loading screen until the server has
 * moved the player and RankManager has the new ranks.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;

namespace Game.Modes;

/// <summary>The open rooms of the challenge, to move into another.</summary>
public sealed class UIChallengeRoomList : UIWindow
{
    private const float TimeOut = 25;

    private RowList<RoomRow> _rows = null!;

    /// <summary>
    /// The number also names the toggle, and less Star1 it is the Area to match: Star2 is 2, so it
    /// belongs to TargetMode2 and admits Area 1.
    /// </summary>
    public enum FilterType
    {
        Recomanded,
        Star1,
        Star2,
        Star3,
    }

    private static RankManager Ranks => RankManager.Singleton!;

    private static int MyRoom => CloudGameUser.Current.ChallengeRoomId;

    /// <summary>The emptiest first.</summary>
    public static List<CloudRoom> Offered(IEnumerable<CloudRoom> rooms, int myRoom, FilterType filter) =>
    [
        .. rooms.Where(room => room.RoomId != myRoom && room.State != 0 && (filter == FilterType.Recomanded || room.Area == filter - FilterType.Star1))
            .OrderByDescending(room => room.EmptyPosition),
    ];

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        _rows = new RowList<RoomRow>(GetChildComponent<ScrollList>("DragView"), node => new RoomRow(node, Join));
        foreach (FilterType filter in Enum.GetValues<FilterType>())
        {
            GetChildComponent<Toggle>($"TargetMode{(int)filter}").OnChange = tab =>
            {
                // Acts for the toggle that goes on, not for the one that goes off.
                if (tab.Value)
                {
                    refreshData(filter);
                }
            };
        }
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        // Set silently so that OnChange doesn't fill the list a second time besides the call
        // below.
        GetChildComponent<Toggle>("TargetMode0").SetSilently(true);
        refreshData(FilterType.Recomanded);
        new RoomRow(GetChild("RankHead"), join: null).RefreshMyItem(MyRoom, RankManager.Singleton?.GetRankList() ?? []);
    }

    public void refreshData(FilterType filter)
    {
        _rows.Show(Offered(ChallengeManager.ChallengeRooms, MyRoom, filter), static (row, room) => row.RefreshItem(room));
        _rows.Rewind();
    }

    public void ChangeRoom(int roomID)
    {
        // The callbacks below share both flags: the loading screen polls them, and when the wait
        // ends badly hasMoved picks the message.
        bool hasFailed = false;
        bool hasMoved = false;
        UILoading.ShowLoadingWaitServer(
            () => hasFailed || (hasMoved && Ranks.CurLoadingState == RankManager.LoadingState.Failed) ? UILoading.LoadingResult.Failed
                : hasMoved && Ranks.IsCachedDataAvailable() ? UILoading.LoadingResult.Suc
                : UILoading.LoadingResult.Waiting,
            TimeOut,
            () => CloudStore.Instance!.ChangeChallengeRoom(roomID, OnMoved, () => hasFailed = true),
            () => UIMessageBox.Tell(hasMoved ? "ServerTimeOut" : "TxtJoinRoomFailed"));

        void OnMoved()
        {
            hasMoved = true;
            Close();
            // The old room's ranks have to go, or IsCachedDataAvailable could report success with
            // them.
            Ranks.ClearCache();
            Windows.Get<UIChallengeList>().InitCloudData();
        }
    }

    private void Join(int roomId)
    {
        if (!ChallengeManager.HasChallengeToday)
        {
            ChangeRoom(roomId);
            return;
        }

        UIMessageBox.ShowConfirm(Localization.Get("ChangeRoomWarning"), issub: true, null, Confirm, Localization.Get("Cancel"), Localization.Get("Confirm"));

        void Confirm()
        {
            Windows.Get<UIMessageBox>().Close();
            ChangeRoom(roomId);
        }
    }
}
