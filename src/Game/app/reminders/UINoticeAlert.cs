using Engine.Ui;
using Game.Shop;

namespace Game.App;

/// <summary>Greets a player who has come back after a reminder, with its gift. Until its button is pressed nothing is booked.</summary>
public sealed class UINoticeAlert : UIWindow
{
    /// <summary>While the gift flies.</summary>
    private const double StaySeconds = 2;

    private GoodsRows _rewards = null!;
    private Button _midBtn = null!;

    public override BackKey BackKey => BackKey.Dead;

    public override void OnCreate()
    {
        _rewards = GetChildComponent<GoodsRows>("Rewards");
        _midBtn = AddButtonClick("MidBtn", Take);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public void SetPushItem(NotificationManager.NotificationItem notice)
    {
        Timer.DropDelayFuncs(this);
        _midBtn.SetUsable(true);
        _rewards.Show(notice.Rewards.Items);
        GetChildComponent<Label>("MessageLabel").SetKeyOrText(notice.Content);
    }

    private void Take()
    {
        if (NotificationManager.Singleton?.TakeGift() != true)
        {
            Close();
            return;
        }

        _midBtn.SetUsable(false);
        RewardShow.Fly(_rewards.Slots, static () => { }, this);
        Timer.AddDelayFunc(StaySeconds, Close, this);
    }
}
