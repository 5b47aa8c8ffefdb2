using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>
/// The front of all that is bought for money. A purchase is an <see cref="Order"/>, which names its goods; its
/// callback only shows and resumes, and doesn't run if the delivery comes after the wait for it has ended.
/// </summary>
public sealed partial class PaymentManager
{
    private readonly OrderBook _orders = new();
    private readonly Checkout _checkout;
    private readonly Deliveries _deliveries;

    private PaymentManager()
    {
        Only<PaymentManager>.Set(this);
        _checkout = new Checkout(Catalogue, _orders);
        _deliveries = new Deliveries(Catalogue, _orders, _checkout);
    }

    public static int PurchaseCount { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>In US dollars.</summary>
    public static float PurchaseInTotal { get => DB.Saved(0f); set => DB.Save(value); }

    /// <summary>The local time of the last purchase.</summary>
    public static DateTime PurchaseTime
    {
        get => new(Math.Clamp(DB.Saved(0L), 0, DateTime.MaxValue.Ticks));
        set => DB.Save(value.Ticks);
    }

    /// <summary>The newest stage that was open at the last purchase.</summary>
    public static int PurchaseStage { get => DB.Saved(0); set => DB.Save(value); }

    public PaymentCatalogue Catalogue { get; } = new();

    /// <summary>The store has started.</summary>
    public bool InitPaymentSDKResult { get; private set; }

    /// <summary>None after a quick start.</summary>
    public PayImplement? CurremtPayImplement { get; private set; }

    /// <summary>Those that aren't yet paid, finished or shown, the oldest first.</summary>
    public IReadOnlyList<Order> Orders => _orders.All;

    /// <summary>The one for which the store was asked last, while its buyer waits.</summary>
    public Order? CurPurchasingOrder => _checkout.Current?.Order;

    private static bool IsHidden => GameEnviroment.Instance.HideStore == 1;

    /// <summary>It is made when it is first asked for.</summary>
    public static PaymentManager GetInstance() => Only<PaymentManager>.Instance ?? new PaymentManager();

    /// <summary>Sells the edition's range in that store.</summary>
    /// <param name="counter">Where buyers wait.</param>
    public static void Open(IStoreService store, ICounter counter)
    {
        PaymentManager payments = GetInstance();
        GameEnviroment enviroment = GameEnviroment.Instance;
        ProductRange.InitPayment(payments.Catalogue, enviroment.ChannelName, enviroment.CurSkin);
        payments._checkout.Counter = counter;
        payments.Init(new IAPManager(payments, store, enviroment.Platform));
    }

    /// <summary>Once the catalogue is filled.</summary>
    public void Init(PayImplement backEnd)
    {
        _orders.Load();
        CurremtPayImplement = backEnd;
        foreach (PaymentSubItem product in Catalogue.Products)
        {
            Action<string> register = product.IsSubscription ? backEnd.AddSubscribe : backEnd.AddProduct;
            register(product.ProductId);
        }

        backEnd.InitPayment();
    }

    public void Reconnect() => CurremtPayImplement?.InitPayment();

    /// <param name="loaded">Until the game has loaded, what the store reports waits.</param>
    public void Update(bool loaded)
    {
        if (CurremtPayImplement is not { } backEnd)
        {
            return;
        }

        backEnd.Update();
        if (loaded)
        {
            _deliveries.Update(backEnd);
            _checkout.Update();
        }
    }

    public PaymentItem? GetPaymentItemByIndex(int payindex) => Catalogue.GetPaymentItemByIndex(payindex);

    public PaymentSubItem? GetPaymentSubItem(int payindex) => Catalogue.GetPaymentSubItem(payindex);

    public List<PaymentSubItem> GetShopStoreCoinsPackage() => Catalogue.GetShopStoreCoinsPackage();

    public PaymentItem? GetCurrentPaymentItem() => GetCurrentPaymentSubItem()?.PayItem;

    public PaymentSubItem? GetCurrentPaymentSubItem() => _checkout.Current?.Product;

    /// <param name="callback">Runs in place of the message that names the coins.</param>
    public void BuyCoins(int index, PurchaseMethod payType = PurchaseMethod.None, Action? callback = null, string source = Order.InStore) =>
        BuyItem(index, new Order { Source = source }, callback, payType);

    /// <param name="callback">Runs when the window that shows the order's goods is closed.</param>
    public void BuyItem(int index, Order order, Action? callback, PurchaseMethod payType = PurchaseMethod.None)
    {
        if (!InitPaymentSDKResult && !IsHidden)
        {
            News.Tell(PurchaseNews.NotReady);
            return;
        }

        Pay(index, order, callback, payType);
    }

    /// <summary>For the packs of the table "GiftBag" there is <see cref="GiftPacks.BuyGiftBag"/>.</summary>
    /// <inheritdoc cref="BuyItem"/>
    public void BuyGiftBag(int index, Order order, Action? callback, PurchaseMethod payType = PurchaseMethod.None) => BuyItem(index, order, callback, payType);

    public void BuySubscribe(int index, Action? callback, PurchaseMethod payType = PurchaseMethod.None) => Pay(index, new Order(), callback, payType);

    /// <summary>Lets a feature book more in the tick of each delivery, a late one too. It says so anew at each start.</summary>
    /// <param name="feature">What was added under this name before is replaced.</param>
    public void AddToDeliveries(string feature, Action<Order> book) => _deliveries.Additions[feature] = book;

    public void OnInitSucceed()
    {
        InitPaymentSDKResult = true;
        foreach (PaymentSubItem product in Catalogue.Products)
        {
            product.PriceStr = CurremtPayImplement?.GetProductPrice(product.ProductId) is { Length: > 0 } price ? price : product.PriceStr;
        }
    }

    public void OnPurchased(PurchaseReport purchase)
    {
        Log.Info($"payment productID:{purchase.ProductId}", ("order", purchase.OrderId));
        _deliveries.Add(purchase);
    }

    public void OnPurchaseFailed(long orderId) => _checkout.Fail(orderId);

    public void OnPurchaseCanceled(long orderId) => _checkout.Cancel(orderId);

    private void Pay(int index, Order order, Action? callback, PurchaseMethod payMethod)
    {
        if (IsHidden)
        {
            News.Tell(PurchaseNews.StoreHidden);
            return;
        }

        _checkout.Pay(CurremtPayImplement, index, order, callback, payMethod);
    }
}
