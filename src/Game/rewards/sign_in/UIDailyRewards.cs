using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The seven days of the <see cref="SignIn"/>: today's reward, and after it the offer to have it again for a video.</summary>
public sealed class UIDailyRewards : UIWindow
{
    private DayBoard[] _days = [];
    private Button _okBtn = null!;
    private Label _okBtnLabel = null!;
    private Button _closeBtn = null!;
    private Button _doubleBtn = null!;

    /// <summary>One video for each opening, however it ends.</summary>
    private bool _hasAskedVideo;

    /// <summary>The placement of the video.</summary>
    public static string videoId => GameEnviroment.Instance.OpenAdNetworkCloud ? "dailyReward" : "";

    /// <summary>A reward is on its way to the HUD, and the buttons wait for it.</summary>
    public bool IsPaying { get; private set; }

    private static bool HasVideo => GlobalVars.Ads?.IsGiftAdAvailable(videoId) == true;

    public override void OnCreate()
    {
        _days = [.. Enumerable.Range(0, SignIn.Days).Select(day => new DayBoard(GetChild($"Day{day + 1}Board"), day))];
        _okBtn = AddButtonClick("OKBtn", OnOK);
        _okBtnLabel = GetChildComponent<Label>("OKText");
        _doubleBtn = AddButtonClick("WatchVideo", OnWatchVideo);
        _closeBtn = AddButtonClick("CloseBtn", OnClose);
        GetChildComponent<PressReceiver>("Blocker").OnPressFunc = FollowUp;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => Refresh();

    public override void OnHide()
    {
        Timer.DropDelayFuncs(this);
        IsPaying = false;
        _hasAskedVideo &= IsHeld;
    }

    /// <summary>Takes today's reward, or its repeat.</summary>
    public void GetDailyReward()
    {
        if (SignIn.Instance?.Take() != true || !Visible)
        {
            return;
        }

        IsPaying = true;
        Refresh();
        DayBoard today = _days[SignIn.Day];
        today.Stamp();
        RewardShow.Fly([today.Slot], FollowUp, this);
    }

    public void Refresh()
    {
        bool due = SignIn.IsDue;
        foreach ((DayBoard board, RewardValue reward) in _days.Zip(SignIn.Instance?.Rewards ?? []))
        {
            board.Show(reward, SignIn.Day, due);
        }

        // The lesson points at the button that signs, also for a player who has pressed it before the dog spoke.
        bool signs = due || Windows.Get<UIFTUE>().Item?.waitForWindow == prefabName;
        bool repeats = !signs && SignIn.CanRepeat;
        _okBtnLabel.Key = signs ? "UIBtnSign" : "UIBtnOK";
        GetChildComponent<Label>("Hint").Key = due ? "SignInDue" : SignIn.CanRepeat ? "SignInRepeat" : "SignInTomorrow";
        _closeBtn.Node.Active = !due;
        _okBtn.Node.Active = !repeats;
        _doubleBtn.Node.Active = repeats;
        _okBtn.Enabled = _closeBtn.Enabled = !IsPaying;
        _doubleBtn.Grey = _hasAskedVideo || !HasVideo;
        _doubleBtn.Enabled = !IsPaying && !_doubleBtn.Grey;
    }

    private void OnOK()
    {
        if (SignIn.IsDue && SignIn.Instance is not null)
        {
            GetDailyReward();
        }
        else
        {
            Close();
        }
    }

    private void OnWatchVideo() => UIADVideoTip.ShowADTip(
        PlayVideo, Localization.Get("UIDailyRewardsTitle"), Localization.Get("WatchGetReward"), _days[SignIn.Day].Slot.Icon!.Picture, isSub: true, null);

    private void PlayVideo()
    {
        _hasAskedVideo = true;
        Refresh();
        AdEvents.Send("Ads:DailyReward");
        GlobalVars.Ads?.ShowGiftAd(GetDailyReward, videoId);
    }

    private void OnClose()
    {
        Close();
        if (HasVideo && SignIn.CanRepeat)
        {
            Analytics.DesignEvent("DailyRewards:AdsClose");
        }
    }

    /// <summary>The reward has arrived, or the player doesn't want to wait for it.</summary>
    private void FollowUp()
    {
        if (!IsPaying)
        {
            return;
        }

        IsPaying = false;
        Timer.DropDelayFuncs(this);
        if (SignIn.CanRepeat && HasVideo)
        {
            Refresh();
            return;
        }

        if (SignIn.CanRepeat && _days[SignIn.Day].Slot.Goods?.Type == GameRewardType.PetPoint)
        {
            Analytics.DesignEvent("DailyRewards:NoAds");
        }

        Close();
    }
}
