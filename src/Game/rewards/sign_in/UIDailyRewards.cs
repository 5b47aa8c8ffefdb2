using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The seven days of the <see cref="SignIn"/>: today's reward, and after it the offer to have it again for a video.</summary>
public sealed class UIDailyRewards : UIWindow
{
    public const string Placement = "dailyReward";

    private Button OKBtn => field ??= GetChildComponent<Button>();
    private Label OKText => field ??= GetChildComponent<Label>();
    private Button CloseBtn => field ??= GetChildComponent<Button>();
    private Button VideoBtn => field ??= GetChildComponent<Button>("WatchVideo");

    /// <summary>One for each opening, and for each day.</summary>
    private readonly VideoRepeat _video = new(Placement, "Ads:DailyReward");

    private DayBoard[] _days = [];
    private (bool Due, int Day) _shown;

    /// <summary>A reward is on its way to the HUD, and the buttons wait for it.</summary>
    public bool IsPaying { get; private set; }

    public override BackKey BackKey => IsPaying ? BackKey.Dead : BackKey.PopUp;

    private static string DueHint => SignIn.Day < SignIn.Days - 1 ? "SignInDue" : "SignInLast";

    public override void OnCreate()
    {
        _days = [.. Enumerable.Range(0, SignIn.Days).Select(day => new DayBoard(GetChild($"Day{day + 1}Board"), day))];
        OKBtn.OnClick = OnOK;
        VideoBtn.OnClick = OnWatchVideo;
        _video.Button = VideoBtn;
        CloseBtn.OnClick = OnClose;
        GetChildComponent<PressReceiver>("Blocker").OnPressFunc = FollowUp;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => Refresh();

    /// <summary>Midnight brings the next reward.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsPaying && _shown != (SignIn.IsDue, SignIn.Day))
        {
            Refresh();
        }
    }

    public override void OnHide()
    {
        Timer.DropDelayFuncs(this);
        IsPaying = false;
        _video.WasAsked &= IsHeld;
    }

    /// <summary>Takes today's reward, or its repeat.</summary>
    public void GetDailyReward()
    {
        if (SignIn.Instance?.Take() == true)
        {
            ShowPayment(SignIn.Day);
        }
    }

    public void Refresh()
    {
        bool due = SignIn.IsDue;
        _video.WasAsked &= _shown == (due, SignIn.Day);
        _shown = (due, SignIn.Day);
        foreach ((DayBoard board, RewardValue reward) in _days.Zip(SignIn.Instance?.Rewards ?? []))
        {
            board.Show(reward, SignIn.Day, due);
        }

        CloseBtn.Enabled = !IsPaying;
        if (IsPaying)
        {
            // What was pressed stays until the reward has arrived.
            OKBtn.SetUsable(false);
            VideoBtn.SetUsable(false);
            return;
        }

        // The lesson points at the button that signs, also for a player who has pressed it before the dog spoke.
        bool signs = due || Windows.Get<UIFTUE>().Item?.waitForWindow == prefabName;
        bool repeats = !signs && SignIn.CanRepeat;
        GetChildComponent<Label>("Hint").Key = due ? DueHint : SignIn.CanRepeat ? "SignInRepeat" : "SignInTomorrow";
        CloseBtn.Node.Show(!due);
        OKBtn.Node.Show(!repeats);
        VideoBtn.Node.Show(repeats);
        VideoBtn.SetUsable(_video.IsOpen);
        if (!repeats)
        {
            OKText.Key = signs ? "UIBtnSign" : "UIBtnOK";
            OKBtn.SetUsable(true);
        }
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

    private void OnWatchVideo()
    {
        int day = SignIn.Day;
        _video.Offer("UIDailyRewardsTitle", "WatchGetReward", _days[day].Slot.Icon!.Picture, () => GetRepeat(day));
    }

    private void GetRepeat(int day)
    {
        if (SignIn.IsDue)
        {
            SignIn.Instance?.TakeLate(day);
            ShowPayment(day);
        }
        else
        {
            GetDailyReward();
        }
    }

    private void ShowPayment(int day)
    {
        if (Visible)
        {
            IsPaying = true;
            Refresh();
            _days[day].Stamp();
            RewardShow.Fly([_days[day].Slot], FollowUp, this);
        }
    }

    private void OnClose()
    {
        Close();
        if (_video.HasVideo && SignIn.CanRepeat)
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
        if (SignIn.IsDue || (SignIn.CanRepeat && _video.HasVideo))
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
