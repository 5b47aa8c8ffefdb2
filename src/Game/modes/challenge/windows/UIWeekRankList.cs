/*
 * Fetches the week's ranking and lets the player praise others in it. PopUp opens the window in
 * its loading state and asks CloudStore; OnLoaded then works out the player's rank and redraws,
 * while GiveUp closes the window with a message. The list itself lives in CloudStore, and
 * RefreshData turns it into _entries, which OfferPraise reads by row index.
 */
using Backend;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Social;

namespace Game.Modes;

/// <summary>Who has won the most reputation this week. Other players can be praised from here.</summary>
public sealed class UIWeekRankList : UIWindow
{
    private const float NoticeSeconds = 3;

    private RankTable Table => field ??= GetChildComponent<RankTable>("ClipPanel");

    private RankEntry[] _entries = [];
    private bool _isLoading;
    private bool _isPraising;

    private static CloudStore Store => CloudStore.Instance!;

    /// <summary>Opens it and fetches the board.</summary>
    public static void PopUp()
    {
        UIWeekRankList window = Windows.Open<UIWeekRankList>(static window => window._isLoading = true);
        Store.GetChallengeWeekRank(GlobalVars.ServerTime.WeekOfYear(), window.OnLoaded, () => window.GiveUp("ServerTimeOut"));
    }

    public override void OnCreate() => AddButtonClick("CancelBtn", Close);

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => RefreshData();

    public void RefreshData()
    {
        GetChild("Result").Active = !_isLoading;
        GetChild("Loading").Active = _isLoading;
        _entries = [.. Store.ChallengeWeekList.Select(Entry)];
        Table.Show(_entries, OfferPraise);
        GetChildComponent<Label>("WeekRankCount").SetKey("WeekRankCount", _entries.Length);
        GetChildComponent<Label>("TimeTxt").SetKey("ChallengeWeek", GlobalVars.ServerTime.Year, GlobalVars.ServerTime.WeekOfYear());
    }

    /// <summary>
    /// The player's own entry is recognised by rank, so ChallengeWeekRank must be set before the
    /// entries are built.
    /// </summary>
    private static RankEntry Entry(CloudChallengeMonthData entry, int index) => index + 1 == Store.ChallengeWeekRank
        ? RoomRanks.OwnEntry(index + 1, entry.Reputation)
        : new RankEntry(index + 1, entry.UserId, entry.UserName, entry.Head, entry.Reputation);

    private void OnLoaded()
    {
        // FindIndex gives -1 for a player who isn't listed, which makes rank 0 and matches no
        // entry; index 4 makes rank 5.
        Store.ChallengeWeekRank = 1 + Store.ChallengeWeekList.FindIndex(entry => entry.UserId == CloudGameUser.Current.UserId);
        if (Store.ChallengeWeekList.Count == 0)
        {
            GiveUp("WeekRankNotStart");
            return;
        }

        _isLoading = false;
        RefreshData();
        Table.Rewind();
    }

    private void GiveUp(string why)
    {
        // An answer that comes when the window is no longer held or waiting brings up no message.
        if (IsHeld && _isLoading)
        {
            Close();
            UIMessageBox.Tell(why);
        }

        _isLoading = false;
    }

    /// <summary>Made-up players only hold scores.</summary>
    private void OfferPraise(Node row, int index)
    {
        RankEntry entry = _entries[index];
        Button button = row.Find<Button>("GoodJobBtn")!;
        button.Node.Active = !entry.IsOwn;
        button.SetUsable(!LocalBackend.IsMadeUp(entry.UserId) && LocalUser.Current.CanSentiment(entry.UserId));
        // The handler is attached once and looks up the row's entry at the click, because a reused
        // row may show another player by then.
        button.OnClick ??= () => Praise(row.Get<RankRow>()!.Entry!.UserId, button.Node);
    }

    private void Praise(string userId, Node button)
    {
        // One request at a time: both callbacks below clear the flag, so a failure lets the player
        // try again.
        if (_isPraising)
        {
            return;
        }

        _isPraising = true;
        Store.LikePlayer(
            userId,
            _ =>
            {
                _isPraising = false;
                GlobalVars.Sounds?.PlaySound("RewardUnlock");
                HudManager.Instance.PraiseUser(button, null);
                // Redraws the rows so that CanSentiment is asked again for the button.
                RefreshData();
            },
            () =>
            {
                _isPraising = false;
                InGameNoticeManager.Instance.AddNotice(Localization.Get("ServerTimeOut"), NoticeSeconds);
            });
    }
}
