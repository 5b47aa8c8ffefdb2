/*
 * Offers two ways to shorten the wait for the current riddle's box. OnShow fills in price, chest
 * and time once, while OnUpdate keeps the countdown going and closes the window when the state
 * becomes CAN_GET. The video button goes straight to RiddleVideo, and the coin button asks the
 * manager to open the box.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Shop;

namespace Game.Modes;

/// <summary>Shortens the wait for a box by a video, or ends it for coins. It goes when the box is open, however that came about.</summary>
public sealed class UIRiddleReduceTime : UIWindow
{
    private TimeNumber OpenBoxTimeTxt => field ??= GetChildComponent<TimeNumber>();
    private Button WatchVideoBtn => field ??= GetChildComponent<Button>();

    public override void OnCreate()
    {
        WatchVideoBtn.OnClick = RiddleVideo.Watch;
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
        OpenBoxTimeTxt.SetSecond(riddles.GetCountDownLeftTime());
        WatchVideoBtn.SetUsable(RiddleVideo.IsReady);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (RiddleManager.Instance?.Current is not { } riddle)
        {
            return;
        }

        OpenBoxTimeTxt.SetSecond(riddle.SecondsLeft);
        // While another window lies in front this one stays, and since the test is repeated on
        // each update, it closes once it is in front again.
        if (riddle.State == RiddleManager.LevelState.CAN_GET && Windows.Front == this)
        {
            Close();
        }
    }

    /// <summary>
    /// Works on any node that has these four children, not just this window; a missing one throws.
    /// </summary>
    internal static void Write(Node window, RiddleManager.RiddleBoxType box, int price)
    {
        window.Find<PriceTag>("OpenImmediateBtn")!.ShowCoins(price);
        window.Find<Label>("UnlockGoldHintTxt")!.SetKey("UIRiddleUnlockGoldHint", price);
        window.Find<Label>("IntroText0")!.SetKey("UIRiddleReduceTimeHint", RiddleVideo.Hours);
        window.Find<Sprite>("Chest")!.Picture = $"RiddleChest{box}";
    }

    private void OnOpenImmediate()
    {
        // Only an outright false leads to the coin offer and leaves this window open. Without a
        // manager the result is null, so the window closes.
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
