using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Shop;

namespace Game.Modes;

/// <summary>Shortens the wait for a box by a video, or ends it for coins. It goes when the box is open, however that came about.</summary>
public sealed class UIRiddleReduceTime : UIWindow
{
    private const int UsualHoursOfVideo = 6;

    private TimeNumber _timeCountDown = null!;
    private Button _watchVideoBtn = null!;

    private static string videoId => AdPlacement.Of("cdReduce");

    private static int HoursOfVideo => GlobalVars.Ads?.GetAdData(videoId, UsualHoursOfVideo, "number") ?? UsualHoursOfVideo;

    private static bool HasVideo => GlobalVars.Ads?.IsGiftAdAvailable(videoId) == true;

    public override void OnCreate()
    {
        _timeCountDown = GetChildComponent<TimeNumber>("OpenBoxTimeTxt");
        _watchVideoBtn = AddButtonClick("WatchVideoBtn", OnAskFriendHelp);
        AddButtonClick("OpenImmediateBtn", OnOpenImmediate);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide(0.84f);

    public override void OnShow()
    {
        if (RiddleManager.Instance is not { } riddles)
        {
            return;
        }

        Write(UIObject, riddles.Current.Status.Box, riddles.GetImmediateOpenGold());
        _timeCountDown.SetSecond(riddles.GetCountDownLeftTime());
        _watchVideoBtn.SetUsable(HasVideo);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (RiddleManager.Instance?.Current is not { } riddle)
        {
            return;
        }

        _timeCountDown.SetSecond(riddle.SecondsLeft);
        if (riddle.State == RiddleManager.LevelState.CAN_GET && Windows.Front == this)
        {
            Close();
        }
    }

    internal static void Write(Node window, RiddleManager.RiddleBoxType box, int price)
    {
        window.Find<PriceTag>("OpenImmediateBtn")!.ShowCoins(price);
        window.Find<Label>("UnlockGoldHintTxt")!.SetKey("UIRiddleUnlockGoldHint", price);
        window.Find<Label>("IntroText0")!.SetKey("UIRiddleReduceTimeHint", HoursOfVideo);
        window.Find<Sprite>("Chest")!.Picture = $"RiddleChest{box}";
    }

    private static void OnAskFriendHelp()
    {
        if (HasVideo)
        {
            GlobalVars.Ads!.ShowGiftAd(CutWait, videoId);
        }
    }

    private static void CutWait()
    {
        RiddleManager.Instance?.ReduceTime(HoursOfVideo);
        AdEvents.Send("Ads:Reduce Riddle Time");
    }

    private void OnOpenImmediate()
    {
        if (RiddleManager.Instance?.ImmediateGetReward() == false)
        {
            UIStore.OfferCoins(Riddle.Reason);
        }
        else
        {
            Close();
        }
    }
}
