using Game.App;

namespace Game.Shop;

/// <summary>Tells the player of an order that is booked already.</summary>
internal static class DeliveryShow
{
    /// <summary>No stage runs and no window is open.</summary>
    public static bool IsQuiet => Match3Application.Singleton is { CurStateEnum: StateEnum.Login, LoadingPanel: null }
        && !GlobalVars.IsLoading
        && !GlobalVars.LockBackButton
        && Windows.Front is null
        && !Windows.IsVisible<UIStoreSheet>();

    /// <summary>The callback of a coin pack takes the place of the message; that of other goods follows their window.</summary>
    public static void ToBuyer(Order order, PaymentSubItem product, Action callback, bool hasCallback)
    {
        GlobalVars.Sounds?.PlaySound("Purchase");
        if (product.GiveCoins > 0 && !hasCallback)
        {
            OnBuyCoinPackageSuccess(order, product);
        }
        else if (product.GiveCoins == 0 && order.Goods.Count > 0)
        {
            GiftPacks.ShowGoods(order.Goods, callback);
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
            OnBuyCoinPackageSuccess(order, product);
        }
        else if (product is { IsSubscription: true })
        {
            Tell(Localization.Get("SubscriptionArrived"), null);
            SubscribeManager.Instance?.SendSubscribeReward();
        }
        else if (order.Goods.Count > 0)
        {
            Tell(Localization.Get("PurchaseArrived"), () => GiftPacks.ShowGoods(order.Goods, null));
        }
    }

    private static void OnBuyCoinPackageSuccess(Order order, PaymentSubItem product) =>
        Tell(Localization.Get(order.RaisedHearts ? "PurchaseSucceedAndAddHeardTo6" : "PurchaseSucceed", product.GiveCoins), null);

    private static void Tell(string text, Action? afterwards) => UIMessageBox.Show(text, issub: false, afterwards, "UIMessageTitle");
}
