using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>How an offer is had: for money, by an order that carries its goods, or for videos.</summary>
public sealed partial class GiftBagManager
{
    private const string Source = "NewGiftBag";

    /// <summary>An order's tag is the event of its purchase, which begins with this and ends with the offer's id.</summary>
    private const string EventStart = "NewGiftBag:";

    public bool HasBuyCurrent => CurrentGift is { } offer && IsBought(offer);

    public int WatchCount => Current.VideosWatched;

    /// <summary>Until the current offer's next video may be watched.</summary>
    public TimeSpan AdsCDTime => Current.UntilNextVideo;

    private static string adid => AdPlacement.Of("giftpackvideo");

    public static bool IsBought(CloudGiftBag offer) => LocalUser.Current.HasBuyNewGiftBags.ElementAtOrDefault(offer.Id) > 0;

    public bool IsGiftPackAdsReady() => GlobalVars.Ads?.CanPlayVideo(adid) == true;

    /// <summary>Orders the current offer, or plays one of its videos.</summary>
    /// <param name="callback">
    /// For money: runs when the window with the goods is closed. By video: runs when one is booked, with the last
    /// one the goods too, and is the one to show that.
    /// </param>
    public void BuyGiftBag(Action? callback)
    {
        if (CurrentGift is not { } offer || IsBought(offer))
        {
            return;
        }

        if (offer.IsByVideo)
        {
            Watch(Current, offer, callback);
        }
        else
        {
            Order(offer, Source, callback);
        }
    }

    /// <summary>Orders an offer of a store's listing.</summary>
    public void BuyGiftBag(CloudGiftBag bag, Action? callback) => Order(bag, "NewGiftPack", callback);

    /// <summary>The server's list is the same for editions whose store sells nothing.</summary>
    private static bool CanBeHad(CloudGiftBag offer) => offer.IsByVideo || PaymentManager.GetInstance().GetPaymentSubItem(offer.PayIndex) is not null;

    private static void CountDelivery(Order order)
    {
        if (order.Tag.StartsWith(EventStart, StringComparison.Ordinal) && int.TryParse(order.Tag.Split('_')[^1], out int id))
        {
            CountPurchase(id, order.Tag, PaymentManager.GetInstance().Catalogue.GetPaymentItemProductID(order.ProductId)?.Price ?? 0);
        }
    }

    private static void CountPurchase(int id, string report, float price)
    {
        LocalUser.Current.HasBuyNewGiftBags[id]++;
        CloudLoginManager.Instance?.UploadUserData();
        Analytics.DesignEvent(report, price);
        Analytics.CustomEvent(report);
    }

    private void Order(CloudGiftBag offer, string source, Action? callback)
    {
        var order = new Order { Goods = [.. offer.Rewards.Items], Source = source, Tag = EventOf("Buy", offer) };
        PaymentManager.GetInstance().BuyGiftBag(offer.PayIndex, order, callback);
    }

    /// <summary>The last video pays even if the offer has run out while it played.</summary>
    private void Watch(OfferSlot slot, CloudGiftBag offer, Action? callback)
    {
        bool isLast = slot.VideosWatched + 1 >= offer.VideosNeeded;
        GlobalVars.Ads?.ShowVideo(Book, adid);

        void Book()
        {
            if (slot.Offer?.Id == offer.Id)
            {
                slot.CountVideo(isLast);
            }

            if (isLast)
            {
                ProcessBuyGiftBag(offer);
            }

            callback?.Invoke();
        }
    }

    private void ProcessBuyGiftBag(CloudGiftBag bag)
    {
        if (Ledger.Grant(bag.Rewards, Source))
        {
            CountPurchase(bag.Id, EventOf("Watch", bag), bag.Price);
        }
    }
}
