using Game.App;
using Game.Shop;

namespace Tools.Years;

/// <summary>A store that sells all it is asked for, and keeps its books while the game is closed.</summary>
internal sealed class WillingStore : IStoreService
{
    private const int DaysOfSubscription = 7;

    private readonly List<PurchaseReport> _unfinished = [];
    private readonly Dictionary<string, SubscriptionInfo> _subscriptions = [];
    private readonly Queue<Action> _answers = new();
    private StoreConfiguration _range = new();
    private IStoreListener? _listener;

    /// <summary>It takes the money, and the game hears of that at its next start.</summary>
    public bool IsSilent { get; set; }

    public int Sold { get; private set; }

    /// <summary>The game has said of all that it was delivered.</summary>
    public bool IsSettled => _unfinished.Count == 0;

    public void Initialize(IStoreListener listener, StoreConfiguration configuration)
    {
        _listener = listener;
        _range = configuration;
        _answers.Clear();
        _answers.Enqueue(() =>
        {
            listener.OnInitialized([.. configuration.Products.Select(product => new StoreProduct(product.Key, product.Value, "$1"))]);
            _unfinished.ToList().ForEach(listener.ProcessPurchase);
        });
    }

    /// <summary>What it has kept silent about.</summary>
    public void ReportUnfinished() => _unfinished.ForEach(paid => _answers.Enqueue(() => _listener!.ProcessPurchase(paid)));

    public void Purchase(PurchaseRequest request)
    {
        Sold++;
        if (_range.Products[request.ProductId])
        {
            DateTime now = SteadyClock.UtcNow;
            _subscriptions[request.ProductId] = new SubscriptionInfo(request.OrderId, request.ProductId, now, now.AddDays(DaysOfSubscription), default, IsFreeTrial: false);
        }

        var paid = new PurchaseReport(request.OrderId, request.ProductId, "");
        _unfinished.Add(paid);
        if (!IsSilent)
        {
            _answers.Enqueue(() => _listener!.ProcessPurchase(paid));
        }
    }

    public bool ReportAgain(long orderId)
    {
        PurchaseReport? paid = IsSilent ? null : _unfinished.Find(one => one.OrderId == orderId);
        if (paid is not null)
        {
            _answers.Enqueue(() => _listener!.ProcessPurchase(paid));
        }

        return paid is not null;
    }

    public bool Finish(long orderId)
    {
        _unfinished.RemoveAll(paid => paid.OrderId == orderId);
        return true;
    }

    public SubscriptionInfo? GetSubscription(string productId) =>
        _subscriptions.GetValueOrDefault(productId) is { } held ? held with { Remaining = SteadyClock.Until(held.Expires) } : null;

    public void RestoreTransactions(Action<bool> answer) => _answers.Enqueue(() => answer(true));

    public void RefreshReceipt(Action<IReadOnlyList<SubscriptionInfo>> answer) => _answers.Enqueue(() => answer([]));

    public void Update()
    {
        if (_answers.TryDequeue(out Action? answer))
        {
            answer();
        }
    }
}
