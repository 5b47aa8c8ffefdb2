using Engine.Ui;
using Game.App;

namespace Game.Shop;

/// <summary>Offers a few coins for a video to a player who leaves the store with hardly any. It lies over the store.</summary>
public sealed class UIAdsGetCoins : UIWindow
{
    private int _goldNum;

    public override void OnCreate()
    {
        AddButtonClick("VideoBtn", Ask);
        AddButtonClick("CloseBtn", CloseWithStore);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _goldNum = PartingCoins.Amount;
        GetChildComponent<Label>("MessageLabel").SetKey("CloseStoreWatchVideo", _goldNum);
        GetChildComponent<Label>("Amount").Text = $"+{_goldNum}";
    }

    /// <summary>It takes the store's place and no other's, so that a window which the store covered still comes back.</summary>
    private static void Show(int gold) => UINewItem.Show(new GameRewards(RewardValue.Coins(gold)), over: Windows.Front is not UIStore);

    private void Ask() => UIADVideoTip.ShowCoinTip(Watch, _goldNum);

    private void Watch()
    {
        int gold = _goldNum;
        PartingCoins.Instance.Watch(gold, () => Show(gold));
    }

    private void CloseWithStore()
    {
        bool wasInFront = Windows.Front == this;
        Close();
        if (wasInFront && Windows.Front is UIStore)
        {
            Windows.CloseFront();
        }
    }
}
