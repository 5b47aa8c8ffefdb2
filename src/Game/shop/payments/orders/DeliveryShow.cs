using Game.App;
using Game.IngameUi;
using Game.Map;

namespace Game.Shop;

/// <summary>Tells the player of an order that is booked already.</summary>
internal static class DeliveryShow
{
    /// <summary>No stage runs, no window is open, the map isn't about to open one, and nothing flies that it could cover.</summary>
    public static bool IsQuiet => Match3Application.Singleton is { CurStateEnum: StateEnum.Login, LoadingPanel: null }
        && !GlobalVars.IsLoading
        && !GlobalVars.LockBackButton
        && !GlobalVars.InMapFTUE
        && Only<MapController>.Instance is not { bActive: true, IsBusy: true }
        && Only<HudManager>.Instance is not { IsCatching: true }
        && Windows.Front is null
        && !Windows.IsVisible<UIStoreSheet>()
        && !Windows.IsVisible<UIVideo>();

    /// <summary>The callback of a coin pack takes the place of the message; that of other goods follows their window.</summary>
    public static void ToBuyer(Buyer buyer, Order order, Action callback)
    {
        // Only the window that sold it makes way. Any other, a lost stage's offer above all, must come back.
        bool over = Windows.Front != (buyer.Place as BuyersPlace)?.Window;
        GlobalVars.Sounds?.PlaySound("Purchase");
        if (buyer.Product.GiveCoins > 0 && buyer.Callback is null)
        {
            OnBuyCoinPackageSuccess(order, buyer.Product, over);
        }
        else if (buyer.Product.GiveCoins == 0 && order.Goods.Count > 0)
        {
            Goods(order.Goods, callback, over);
        }
        else
        {
            callback();
        }
    }

    /// <summary>Nobody expects it any more, so a message first says what this is.</summary>
    public static void Late(Order order, PaymentSubItem? product)
    {
        if (product is { GiveCoins: > 0 })
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
            OnBuyCoinPackageSuccess(order, product, over: false);
        }
        else if (product is { IsSubscription: true })
        {
            Subscription();
            SubscribeManager.Instance?.SendSubscribeReward();
        }
        else if (order.Goods.Count > 0)
        {
            Tell(Localization.Get("PurchaseArrived"), OrderLooks.PictureOf(order, product), afterwards: () => Goods(order.Goods, null));
        }
    }

    /// <summary>It has begun, and its box comes another time.</summary>
    public static void Subscription() => Tell(Localization.Get("SubscriptionArrived"), OrderLooks.Subscription);

    /// <summary>A pack's pet points are paid, but get no slot.</summary>
    public static void Goods(IEnumerable<RewardValue> goods, Action? callback, bool over = false)
    {
        Windows.Existing<UIGetItem>()?.CloseIfOwned();
        UINewItem.Show(new GameRewards([.. goods.Where(entry => entry.Type != GameRewardType.PetPoint)]), callback, over);
    }

    private static void OnBuyCoinPackageSuccess(Order order, PaymentSubItem product, bool over) =>
        Tell(Localization.Get(order.RaisedHearts ? "PurchaseSucceedAndAddHeardTo6" : "PurchaseSucceed", product.GiveCoins), OrderLooks.PictureOf(order, product), over);

    private static void Tell(string text, string picture, bool over = false, Action? afterwards = null)
    {
        UIMessageBox.Show(text, over, afterwards);
        UIMessageBox.SetPicture(picture);
    }
}
