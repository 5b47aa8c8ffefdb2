using Engine.Ui;
using Game.Shop;

namespace Game.App;

/// <summary>Greets a player who has come back after a reminder, with its gift. Until its button is pressed nothing is booked.</summary>
public sealed class UINoticeAlert : UIWindow
{
    private const double SecondsWithoutItem = 2;

    private GoodsRows Rewards => field ??= GetChildComponent<GoodsRows>();
    private Button MidBtn => field ??= GetChildComponent<Button>();

    public override BackKey BackKey => BackKey.Dead;

    public override void OnCreate() => MidBtn.OnClick = Take;

    public override void OnScreenChanged() => ShrinkWhenWide();

    public void SetPushItem(NotificationManager.NotificationItem notice)
    {
        Timer.DropDelayFuncs(this);
        MidBtn.SetUsable(true);
        Rewards.Show(notice.Rewards.Items);
        GetChildComponent<Label>("MessageLabel").SetKeyOrText(notice.Content);
    }

    private void Take()
    {
        if (NotificationManager.Singleton?.TakeGift() != true)
        {
            Close();
            return;
        }

        MidBtn.SetUsable(false);
        RewardShow.Fly(Rewards.Slots, Close, this, SecondsWithoutItem);
    }
}
