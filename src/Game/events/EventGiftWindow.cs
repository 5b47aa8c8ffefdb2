using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Shop;

namespace Game.Events;

/// <summary>The ceremony of a gift that an event owes. Nothing is booked until it is taken, and the map offers it until then.</summary>
public abstract class EventGiftWindow : UIWindow
{
    private RewardCeremony _ceremony = null!;
    private GoodsRows _goods = null!;
    private Button _getReward = null!;
    private bool _isTaken;

    protected IReadOnlyList<RewardValue> Rewards { get; private set; } = [];

    public override BackKey BackKey => BackKey.Own;

    public override void OnCreate()
    {
        _ceremony = GetChildComponent<RewardCeremony>("EffectBoard");
        _goods = _ceremony.Group!.Get<GoodsRows>()!;
        _getReward = AddButtonClick("ButtonGetReward", OnClickGetReward);
    }

    public override void OnShow()
    {
        // The menu is there to catch the goods. What it opens would take this window's place.
        HudManager.Instance.HideCollider();
        _getReward.SetUsable(!_isTaken);
        if (_ceremony.Node.Active)
        {
            _ceremony.Begin(() => _goods.Show(Rewards, heartsInMinutes: true));
        }
    }

    public override void OnHide() => HudManager.Instance.OpenCollider();

    /// <summary>There is no way past a reward but to take it.</summary>
    public override void OnBackKey() => OnClickGetReward();

    public void OnClickGetReward()
    {
        if (_isTaken)
        {
            return;
        }

        _isTaken = true;
        _getReward.SetUsable(false);
        Book();
        RewardShow.Fly(_goods.Slots, Close, this);
        _ceremony.Leave();
    }

    protected void Offer(IReadOnlyList<RewardValue> rewards)
    {
        Timer.DropDelayFuncs(this);
        Rewards = rewards;
        _isTaken = false;
    }

    protected abstract void Book();
}
