using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>
/// Delivers what was paid, exactly once. Goods and the mark "delivered" are booked in one tick, and the store, which
/// reports a purchase until it is finished, is only told when that tick is on the disk, in the save and in its copy.
/// </summary>
internal sealed class Deliveries(PaymentCatalogue catalogue, OrderBook orders, Checkout checkout)
{
    /// <summary>Between two tries to reach a store that fails.</summary>
    private const double RetrySeconds = 30;

    private readonly Queue<PurchaseReport> _paid = new();

    /// <summary>They leave the book, while a report of theirs may still be on its way.</summary>
    private readonly HashSet<long> _finished = [];

    private bool _started;
    private long _nextFinish;

    /// <summary>What features add to the tick of a delivery, by their names.</summary>
    public Dictionary<string, Action<Order>> Additions { get; } = [];

    public void Add(PurchaseReport purchase) => _paid.Enqueue(purchase);

    /// <summary>Only once the game has loaded all that goods are booked into.</summary>
    public void Update(PayImplement backEnd)
    {
        if (!_started)
        {
            _started = true;
            MakeUpForCallbacks();
        }

        FinishDelivered(backEnd);
        while (_paid.TryDequeue(out PurchaseReport? purchase))
        {
            TryDeliver(purchase);
        }

        ShowOneThatCameLate();
    }

    private static Order WithoutCallback(Order order) => order with { Goods = [.. order.Goods, .. order.InsteadOfCallback], InsteadOfCallback = [] };

    private void TryDeliver(PurchaseReport purchase) => Guard.Run("delivering an order", () => Deliver(purchase));

    /// <summary>What can't be delivered isn't finished either, so it comes again at the next start.</summary>
    private void Deliver(PurchaseReport purchase)
    {
        Order? known = orders.Find(purchase.OrderId);
        if (known is { State: not OrderState.Open } || _finished.Contains(purchase.OrderId))
        {
            return;
        }

        if (catalogue.GetPaymentItemProductID(purchase.ProductId) is not { } product)
        {
            Log.Warning("A product was paid that the catalogue doesn't have", ("order", purchase.OrderId), ("product", purchase.ProductId));
            return;
        }

        Buyer? buyer = checkout.EndWait(purchase.OrderId);
        Order order = GiftPacks.WithSavings(known?.ProductId == product.ProductId ? known : Booking.InPlaceOfLost(purchase.OrderId, product));
        if (Booking.Book(buyer is null ? WithoutCallback(order) : order, product) is not { } booked)
        {
            return;
        }

        orders.Put(booked with { Shown = buyer is not null });
        Log.Info("delivered", ("order", booked.Id), ("product", booked.ProductId), ("late", buyer is null));
        foreach ((string feature, Action<Order> addition) in Additions)
        {
            Guard.Run($"adding {feature} to a delivery", () => addition(booked));
        }

        Guard.Run("recording a purchase", () => PurchaseAnalytics.PaymentSuccessStatistics(booked, product, purchase.Receipt));
        if (buyer is not null)
        {
            News.Tell(new OrderArrived(booked, product, buyer, () => RunCallback(buyer)));
        }
    }

    private void RunCallback(Buyer buyer)
    {
        if (orders.Find(buyer.Order.Id) is { } order)
        {
            orders.Put(order with { InsteadOfCallback = [] });
        }

        Guard.Run("the end of a purchase", buyer.Callback);
    }

    /// <summary>The last game ended between a delivery and its callback.</summary>
    private void MakeUpForCallbacks()
    {
        foreach (Order order in orders.All.Where(order => order is { State: not OrderState.Open, InsteadOfCallback.Count: > 0 }).ToList())
        {
            if (Ledger.Grant(new GameRewards([.. order.InsteadOfCallback]), order.Source))
            {
                orders.Put(WithoutCallback(order) with { Shown = false });
            }
        }
    }

    private void FinishDelivered(PayImplement backEnd)
    {
        if (GameClock.Current.Tick >= _nextFinish && First(static order => order.State == OrderState.Delivered) is { } order)
        {
            _nextFinish = GameClock.Current.Tick + Ticks.FromSeconds(RetrySeconds);
            Finish(backEnd, order.Id);
        }
    }

    private void Finish(PayImplement backEnd, long orderId) => OnceSaved.DoWithCopy(isSaved =>
    {
        if (isSaved && orders.Find(orderId) is { State: OrderState.Delivered } order && backEnd.FinishPurchase(orderId))
        {
            _nextFinish = 0;
            _finished.Add(orderId);
            orders.Put(order with { State = OrderState.Finished });
        }
    });

    private void ShowOneThatCameLate()
    {
        if (First(static order => order is { State: not OrderState.Open, Shown: false }) is { } order && checkout is { IsWaiting: false, Counter.IsQuiet: true })
        {
            orders.Put(order with { Shown = true });
            News.Tell(new OrderArrived(order, catalogue.GetPaymentItemProductID(order.ProductId), Buyer: null, Callback: null));
        }
    }

    /// <summary>Asked in each tick, so it makes no enumerator.</summary>
    private Order? First(Func<Order, bool> wanted)
    {
        for (int i = 0; i < orders.All.Count; i++)
        {
            if (wanted(orders.All[i]))
            {
                return orders.All[i];
            }
        }

        return null;
    }
}
