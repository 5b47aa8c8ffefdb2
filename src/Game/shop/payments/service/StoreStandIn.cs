using System.Text.Json.Nodes;
using Foundation;
using Game.App;

namespace Game.Shop;

/// <summary>A store in which no money moves. It asks the player on its sheet, unless a script has ordered the answer.</summary>
/// <param name="priceOf">The price of a product by its id; none for one that isn't for sale.</param>
/// <param name="utcNow">Must never go back, or a subscription would be prolonged.</param>
public sealed class StoreStandIn(StoreFile books, Func<string, string?> priceOf, Clock clock, Func<DateTime> utcNow) : IStoreService
{
    private const double UsualSeconds = 0.4;
    private const double LateSeconds = 90;
    public const int SubscriptionDays = 7;
    public const int TrialDays = 3;

    private readonly List<(long Tick, Action Answer)> _answers = [];
    private readonly Queue<PurchaseRequest> _forSheet = new();
    private IStoreListener _listener = null!;
    private List<StoreProduct> _products = [];

    public void Initialize(IStoreListener listener, StoreConfiguration configuration)
    {
        _listener = listener;
        _products = [.. configuration.Products
            .Where(product => priceOf(product.Key) is not null)
            .Select(product => new StoreProduct(product.Key, product.Value, priceOf(product.Key)!))];
        Answer(0, Start);
    }

    public void Purchase(PurchaseRequest request)
    {
        if (NextAnswer<PurchaseAnswer>.Take() is { } ordered)
        {
            Conclude(request, ordered);
        }
        else
        {
            _forSheet.Enqueue(request);
        }
    }

    public bool ReportAgain(long orderId)
    {
        Payment? paid = books.Payments.FirstOrDefault(payment => payment.OrderId == orderId && !payment.Finished);
        if (paid is not null)
        {
            Answer(UsualSeconds, () => Report(paid));
        }

        return paid is not null;
    }

    public bool Finish(long orderId) => books.Finish(orderId);

    public SubscriptionInfo? GetSubscription(string productId) => Subscriptions().LastOrDefault(info => info.ProductId == productId);

    public void RestoreTransactions(Action<bool> answer) => Answer(UsualSeconds, () =>
    {
        answer(true);
        ReportAll(payment => payment.Finished && payment.Expires > utcNow());
    });

    public void RefreshReceipt(Action<IReadOnlyList<SubscriptionInfo>> answer) => Answer(UsualSeconds, () => answer([.. Subscriptions()]));

    public void Update()
    {
        while (_answers.Count > 0 && _answers[0].Tick <= clock.Tick)
        {
            Action answer = _answers[0].Answer;
            _answers.RemoveAt(0);
            Guard.Run("an answer of the store", answer);
        }

        if (_forSheet.Count > 0 && !Windows.IsVisible<UIStoreSheet>())
        {
            ShowSheet(_forSheet.Dequeue());
        }
    }

    private static string ReceiptOf(Payment payment)
    {
        var purchase = new JsonObject { ["orderId"] = payment.OrderId, ["productId"] = payment.ProductId };
        var payload = new JsonObject { ["json"] = purchase.ToJsonString(), ["signature"] = "nothing was charged" };
        return new JsonObject { ["Payload"] = payload.ToJsonString() }.ToJsonString();
    }

    private void Start()
    {
        if (books.Read())
        {
            _listener.OnInitialized(_products);
            ReportAll(payment => !payment.Finished);
        }
        else
        {
            _listener.OnInitializeFailed(StoreFailure.PurchasingUnavailable);
        }
    }

    private void ShowSheet(PurchaseRequest request)
    {
        StoreProduct product = ProductOf(request);
        string title = product.IsSubscription ? Localization.Get("StoreSheetDays", request.Title, DaysOfNext(product.Id)) : request.Title;
        Windows.Get<UIStoreSheet>().Ask(request with { Title = title }, product.PriceText, buys => Conclude(request, buys ? PurchaseAnswer.Done : PurchaseAnswer.Cancel));
    }

    /// <summary>The first subscription has free days too.</summary>
    private int DaysOfNext(string subscription) => GetSubscription(subscription) is null ? TrialDays + SubscriptionDays : SubscriptionDays;

    private void Conclude(PurchaseRequest request, PurchaseAnswer answer)
    {
        bool isPaid = answer is PurchaseAnswer.Done or PurchaseAnswer.Late;
        if (isPaid && Charge(request) is { } payment)
        {
            Log.Info("paid", ("order", payment.OrderId), ("product", payment.ProductId));
            Answer(answer == PurchaseAnswer.Late ? LateSeconds : UsualSeconds, () => Report(payment));
        }
        else if (answer != PurchaseAnswer.None)
        {
            StoreFailure reason = answer == PurchaseAnswer.Cancel ? StoreFailure.UserCancelled : StoreFailure.PaymentDeclined;
            Answer(answer == PurchaseAnswer.Cancel ? 0 : UsualSeconds, () => _listener.OnPurchaseFailed(request, reason));
        }
    }

    /// <summary>What can't be written into the books isn't paid. A subscription that still runs is lengthened.</summary>
    private Payment? Charge(PurchaseRequest request)
    {
        DateTime now = utcNow();
        var payment = new Payment(request.OrderId, request.ProductId, now);
        if (ProductOf(request).IsSubscription)
        {
            SubscriptionInfo? last = GetSubscription(request.ProductId);
            DateTime begins = now + (last?.Remaining ?? TimeSpan.Zero);
            payment = payment with { Expires = begins.AddDays(DaysOfNext(request.ProductId)), TrialEnds = last is null ? now.AddDays(TrialDays) : null };
        }

        return books.Add(payment) ? payment : null;
    }

    private StoreProduct ProductOf(PurchaseRequest request) => _products.First(product => product.Id == request.ProductId);

    private IEnumerable<SubscriptionInfo> Subscriptions() =>
        from payment in books.Payments
        where payment.Expires is not null
        let now = utcNow()
        let expires = payment.Expires.GetValueOrDefault()
        select new SubscriptionInfo(payment.OrderId, payment.ProductId, payment.Paid, expires, expires > now ? expires - now : TimeSpan.Zero, payment.TrialEnds > now);

    private void ReportAll(Func<Payment, bool> which) => books.Payments.Where(which).ToList().ForEach(Report);

    private void Report(Payment payment) => _listener.ProcessPurchase(new PurchaseReport(payment.OrderId, payment.ProductId, ReceiptOf(payment), payment.Finished));

    private void Answer(double seconds, Action answer)
    {
        long tick = clock.Tick + Math.Max(Ticks.FromSeconds(seconds), 1);
        _answers.Insert(_answers.FindLastIndex(earlier => earlier.Tick <= tick) + 1, (tick, answer));
    }
}
