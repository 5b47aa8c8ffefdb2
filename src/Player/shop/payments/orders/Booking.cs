using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>All that a paid order changes in the save. It shows nothing and asks nobody.</summary>
internal static class Booking
{
    private static readonly Saved<int> Payments = new("PaymentCount", 0);

    public static Order WithCoinsOf(PaymentSubItem product, Order order) =>
        product.GiveCoins > 0 ? order with { Goods = [RewardValue.Coins(product.GiveCoins), .. order.Goods] } : order;

    /// <summary>The product alone still tells its coins, its subscription or its first gift pack.</summary>
    public static Order InPlaceOfLost(long id, PaymentSubItem product)
    {
        Log.Warning("A purchase was paid whose order is lost", ("order", id), ("product", product.ProductId));
        Order order = product.GiveCoins == 0 && CapsConfig.GiftBags.Find(pack => pack.PayIndex == product.PayItem.PayIndex) is { } first
            ? GiftPacks.OrderOf(first)
            : WithCoinsOf(product, new Order());
        return order with { Id = id, ProductId = product.ProductId, Source = "LostOrder" };
    }

    /// <returns>The order as it is afterwards; none when the ledger has refused it, and nothing has changed.</returns>
    public static Order? Book(Order order, PaymentSubItem product)
    {
        if (order.Goods.Count > 0 && !Ledger.Grant(new GameRewards([.. order.Goods]), order.Pack is null ? order.Source : GiftPacks.Source))
        {
            return null;
        }

        // The goods are given: whatever fails from here on, the order must count as delivered.
        int maxHearts = HeartManager.MaxHeartCount;
        Guard.Run("booking what comes with the goods", () => BookExtras(order, product));
        Guard.Run("counting a purchase", () => Count(product));
        return order with { State = OrderState.Delivered, RaisedHearts = HeartManager.MaxHeartCount > maxHearts };
    }

    private static void BookExtras(Order order, PaymentSubItem product)
    {
        if (GameEnviroment.Instance.PurchaseExtraHeart && product.AddMaxHeartCount > HeartManager.MaxHeartCount)
        {
            HeartManager.SetMaxHeartCount(product.AddMaxHeartCount);
        }

        if (product.IsSubscription)
        {
            SubscribeManager.Begin();
        }

        if (order.Pack is { } pack)
        {
            GiftPacks.CountPurchase(pack);
        }
    }

    private static void Count(PaymentSubItem product)
    {
        LocalUser user = LocalUser.Current;
        PaymentManager.PurchaseInTotal += product.Price;
        PaymentManager.PurchaseCount++;
        PaymentManager.PurchaseTime = SteadyClock.Now;
        PaymentManager.PurchaseStage = user.StageAvailableCount;
        Payments.Value++;
        if (GameEnviroment.Instance.PurchaseRemoveAds <= PaymentManager.PurchaseInTotal)
        {
            GlobalVars.Ads?.HasBuyRemoveAds = true;
        }

        StatisticsData statistics = user.GameStatistics!;
        statistics.HasPayment = true;
        statistics.MaxPurchase = Math.Max(statistics.MaxPurchase, product.Price);
        statistics.PayGetGolds(product.PayItem.PayIndex, product.GiveCoins);
        statistics.Save();
        user.ChangePayScore(PayScores.Buy, (int)product.Price);
    }
}
