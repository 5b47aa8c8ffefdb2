using Game.Shop;

namespace Player.Tests;

/// <summary>A store that sells all it is asked for, and keeps its books while the game is closed.</summary>
internal sealed class WillingStore : IStoreService
{
    private readonly List<PurchaseReport> _unfinished = [];
    private readonly Queue<Action> _answers = new();
    private IStoreListener? _listener;

    public int Sold { get; private set; }

    public void Initialize(IStoreListener listener, StoreConfiguration configuration)
    {
        _listener = listener;
        _answers.Clear();
        _answers.Enqueue(() =>
        {
            listener.OnInitialized([.. configuration.Products.Select(product => new StoreProduct(product.Key, product.Value, "$1"))]);
            _unfinished.ForEach(listener.ProcessPurchase);
        });
    }

    public void Purchase(PurchaseRequest request)
    {
        Sold++;
        var paid = new PurchaseReport(request.OrderId, request.ProductId, "");
        _unfinished.Add(paid);
        _answers.Enqueue(() => _listener!.ProcessPurchase(paid));
    }

    public bool Finish(long orderId)
    {
        _unfinished.RemoveAll(paid => paid.OrderId == orderId);
        return true;
    }

    public SubscriptionInfo? GetSubscription(string productId) => null;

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
