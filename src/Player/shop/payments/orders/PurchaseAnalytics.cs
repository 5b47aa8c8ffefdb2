/*
 * Reports a purchase in two steps that share the order's id: Requested sends the price and the
 * coins, and PaymentSuccessStatistics runs once Deliveries has booked the goods. The second sends
 * the revenue and, under one skin, milestones that depend on a counter kept in the save. The
 * receipt is read only to see whether it carries a signature.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>What is recorded of purchases. The records go to the log, so they name the order and never its receipt.</summary>
internal static class PurchaseAnalytics
{
    /// <summary>
    /// Raised in ReportMilestones alone, so purchases under other skins don't count.
    /// </summary>
    private static readonly Saved<int> PayTimes = new("USER_PAY_TIMES", 0);

    public static void Requested(Order order, PaymentSubItem product)
    {
        string item = (GlobalVars.CurAppFlow == TAppFlow.GameMode_Challenge ? "Challenge_" : "") + product.PayItem.ItemName;
        Analytics.ChargeRequest(order.Id, item, product.Price, CoinsOf(product), product.PayType.ToString());
    }

    public static void PaymentSuccessStatistics(Order order, PaymentSubItem product, string receipt)
    {
        PaymentItem item = product.PayItem;
        if (GameEnviroment.Instance.EnableDesignAnalytics && !item.isSubscription)
        {
            // Rounded because the float product can fall just short: 4.99 * 100 is about
            // 498.99997, which a bare cast would cut to 498.
            int cents = (int)MathF.Round(product.Price * 100);
            Analytics.RevenueEvent(order.Id, cents, item.CoinPackage ? "CoinPack" : "GiftBag", item.ItemName, order.Source, IsSigned(order, receipt));
        }

        if (PaymentManager.PurchaseCount == 1)
        {
            Analytics.DesignEvent($"FirstPay:{order.Source}");
        }

        Analytics.ChargeSuccess(order.Id);
        Analytics.AttributionRevenue(item.adjustKey, product.Price);
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
        {
            ReportMilestones(product.Price);
        }
    }

    /// <summary>
    /// Without coins of its own, a product counts the gold in the first gift bag of type 0 with the
    /// same PayIndex, or 0 if there is none.
    /// </summary>
    private static long CoinsOf(PaymentSubItem product) => product.GiveCoins > 0
        ? product.GiveCoins
        : CapsConfig.GiftBags.Find(pack => pack.type == 0 && pack.PayIndex == product.PayItem.PayIndex)?.Rewards.Items
            .Sum(entry => entry.Type == GameRewardType.Gold ? (long)entry.Value : 0) ?? 0;

    private static bool IsSigned(Order order, string receipt)
    {
        // An exception from here would leave the revenue event and all that follows it unsent, so
        // a receipt that isn't JSON, or whose Payload isn't a string, counts as unsigned.
        try
        {
            return receipt.Length > 0
                && JsonNode.Parse((string?)JsonNode.Parse(receipt)?["Payload"] ?? "") is JsonObject payload
                && payload.ContainsKey("json")
                && payload.ContainsKey("signature");
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            Log.Warning("A receipt can't be read", ("order", order.Id));
            return false;
        }
    }

    private static void ReportMilestones(float price)
    {
        // Taken before the increment, so 2 means that this is the third purchase counted.
        int before = PayTimes.Value;
        PayTimes.Value++;
        Analytics.AttributionRevenue("k3vp8m", price);
        Analytics.AttributionEvent("h6rz2q");
        Analytics.AttributionEvent(before switch
        {
            2 => "p2xq7d",
            4 => "w9tb4n",
            _ => "",
        });
        // The first match wins, so the highest bound has to come first: 700 stops at the arm for
        // 500.
        Analytics.AttributionEvent(PaymentManager.PurchaseInTotal switch
        {
            >= 1000 => "m5jc8f",
            >= 500 => "t4gw6k",
            >= 100 => "b8nv3s",
            _ => "",
        });
    }
}
