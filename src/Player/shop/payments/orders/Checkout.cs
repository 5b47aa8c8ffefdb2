using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>
/// The way of an order to the store, and the wait for its answer. The wait ends by that answer, by its time-out or
/// by the player, and a stage goes on after each of them.
/// </summary>
internal sealed class Checkout(PaymentCatalogue catalogue, OrderBook orders)
{
    public const float WaitSeconds = 60;

    private readonly List<Buyer> _buyers = [];

    /// <summary>Ticks in which a buyer could wait for the store. While it asks, or the game is minimised, nobody does.</summary>
    private long _now;

    /// <summary>The one for whom the store was asked last, while they wait.</summary>
    public Buyer? Current { get; private set; }

    public bool IsWaiting => _buyers.Count > 0;

    /// <summary>Without one, buyers wait until their time is over.</summary>
    public ICounter? Counter { get; set; }

    /// <summary>The player has tried to buy something, and it came to nothing.</summary>
    public static void CountTry() => LocalUser.Current.ChangePayScore(PayScores.TryToBuy, 0);

    public void Pay(PayImplement? backEnd, int index, Order order, Action? callback, PurchaseMethod payMethod)
    {
        if (backEnd is null || !HasStarted(backEnd) || ChooseProduct(index, payMethod) is not { } product || !order.IsSound)
        {
            News.Tell(PurchaseNews.Failed);
            return;
        }

        Log.Info($"[Payment] index = {index}  itemName = {product.PayItem.ItemName}  payindex = {product.PayItem.PayIndex}");
        order = Booking.WithCoinsOf(product, order) with { ProductId = product.ProductId };
        Order? paid = FindPaid(backEnd, order);
        order = paid ?? orders.Place(order);
        var buyer = new Buyer(order, product, callback, _now + Ticks.FromSeconds(WaitSeconds), Counter?.Wait(backEnd.IsShowWaitUI()));
        _buyers.Add(buyer);
        GlobalVars.Ads?.SetResumeAdOff(true);
        if (paid is null)
        {
            OnceSaved.DoWithCopy(isSaved => AskStore(backEnd, buyer, isSaved));
            Guard.Run("recording an order", () => PurchaseAnalytics.Requested(order, product));
        }
    }

    /// <summary>Once a tick. Ends the waits that are over, one at a time.</summary>
    public void Update()
    {
        if (Counter is not { IsAsked: true })
        {
            _now++;
        }

        for (int i = 0; i < _buyers.Count; i++)
        {
            Buyer buyer = _buyers[i];
            if (buyer.Place is { IsLeft: true } || _now >= buyer.Deadline)
            {
                Log.Info("Nobody waits for the order any more", ("order", buyer.Order.Id));
                EndWait(buyer.Order.Id);
                News.Tell(PurchaseNews.GivenUp);
                return;
            }
        }
    }

    /// <summary>Who waited for the order, if anybody still did.</summary>
    public Buyer? EndWait(long orderId)
    {
        if (_buyers.Find(buyer => buyer.Order.Id == orderId) is not { } buyer)
        {
            return null;
        }

        _buyers.Remove(buyer);
        Current = Current == buyer ? null : Current;
        if (!IsWaiting)
        {
            GlobalVars.Ads?.SetResumeAdOff(false);
            Counter?.EndWait();
        }

        return buyer;
    }

    public void Fail(long orderId)
    {
        orders.Withdraw(orderId);
        if (EndWait(orderId) is not null)
        {
            News.Tell(PurchaseNews.Failed);
        }
    }

    public void Cancel(long orderId)
    {
        orders.Withdraw(orderId);
        if (EndWait(orderId) is not null)
        {
            News.Tell(PurchaseNews.Cancelled);
            CountTry();
        }
    }

    /// <summary>The store can be so slow that a buyer gives up, and orders anew what they have paid for. It then reports the first order.</summary>
    private Order? FindPaid(PayImplement backEnd, Order wanted) => orders.All.FirstOrDefault(earlier =>
        earlier.State == OrderState.Open && earlier.IsForTheSameAs(wanted) && !_buyers.Exists(buyer => buyer.Order.Id == earlier.Id) && backEnd.ReportAgain(earlier.Id));

    private static bool HasStarted(PayImplement backEnd)
    {
        PayImplementState state = backEnd.GetInitState();
        if (state == PayImplementState.InitFailue)
        {
            backEnd.InitPayment();
        }

        return state is not (PayImplementState.InitFailue or PayImplementState.Initing);
    }

    private PaymentSubItem? ChooseProduct(int index, PurchaseMethod payMethod)
    {
        if (catalogue.GetPaymentItemByIndex(index) is not { } item)
        {
            Log.Error($"Payment method ={catalogue.PayingMethod} index={index}  not found");
            return null;
        }

        if (catalogue.GetPaymentSubItem(index, payMethod) is { } product)
        {
            return product;
        }

        Log.Warning($"PayingMethod {catalogue.Resolve(payMethod)}  in {item.ItemName}  is not available!");
        PaymentSubItem? other = item.SubItems.Values.FirstOrDefault();
        if (other is not null)
        {
            Log.Info($"Change to {other.PayType}");
        }

        return other;
    }

    /// <summary>A game that can't save takes no money.</summary>
    private void AskStore(PayImplement backEnd, Buyer buyer, bool isSaved)
    {
        if (!isSaved)
        {
            Log.Warning("The order can't be saved", ("order", buyer.Order.Id));
            Fail(buyer.Order.Id);
        }
        else if (_buyers.Contains(buyer))
        {
            Current = buyer;
            backEnd.Purchase(buyer.Product.ProductId, buyer.Product.PayType, "");
        }
    }
}
