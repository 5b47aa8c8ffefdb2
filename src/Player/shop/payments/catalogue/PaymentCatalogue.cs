using Foundation;

namespace Game.Shop;

/// <summary>All that is sold for money. In most editions that is nothing, so every question can be answered with none.</summary>
public sealed class PaymentCatalogue
{
    private const int CoinsOfADollar = 10;

    private readonly List<PaymentItem> _items = [];

    public IReadOnlyList<PaymentItem> PaymentItems => _items;

    public IEnumerable<PaymentSubItem> Products => _items.SelectMany(item => item.SubItems.Values);

    /// <summary>Where there are none, nobody is asked to buy.</summary>
    public bool HasProducts => Products.Any();

    public PurchaseMethod PayingMethod
    {
        get;
        set
        {
            field = value;
            Log.Info($"[Payment]-------------------------------------- PayingMethod = {value}");
        }
    }

    /// <summary>Adds a product, and with the first one its entry.</summary>
    /// <exception cref="ArgumentException">The entry has a product for that way to pay.</exception>
    public PaymentItem AddPaymentItem(int payindex, string itemName, string productId, string priceStr, float price, int coins, PurchaseMethod payType)
    {
        PaymentItem item = GetPaymentItemByIndex(payindex) ?? AddPaymentItem(payindex, itemName, showInStore: coins > 0);
        PurchaseMethod method = Resolve(payType);
        item.SubItems.Add(method, new PaymentSubItem { PayItem = item, ProductId = productId, PriceStr = priceStr, Price = price, PayType = method, GiveCoins = coins });
        return item;
    }

    /// <summary>Adds an entry without products.</summary>
    public PaymentItem AddPaymentItem(int payindex, string itemName, bool showInStore)
    {
        if (GetPaymentItemByIndex(payindex) is not null)
        {
            throw new ArgumentException("duplicate payindex!");
        }

        _items.Add(new PaymentItem(this) { PayIndex = payindex, ItemName = itemName, CoinPackage = showInStore });
        return _items[^1];
    }

    public PaymentItem? GetPaymentItemByIndex(int payindex) => _items.Find(item => item.PayIndex == payindex);

    public PaymentItem? GetPaymentItemByName(string name) => _items.Find(item => item.ItemName == name);

    public PaymentSubItem? GetPaymentSubItem(int payindex, PurchaseMethod payMethod = PurchaseMethod.None) =>
        GetPaymentItemByIndex(payindex)?.SubItems.GetValueOrDefault(Resolve(payMethod));

    public PaymentSubItem? GetPaymentItemProductID(string id) => Products.FirstOrDefault(product => product.ProductId == id);

    public List<PaymentSubItem> GetShopStoreCoinsPackage(PurchaseMethod method = PurchaseMethod.None) =>
        [.. Products.Where(product => product.PayItem.CoinPackage && product.PayType == Resolve(method))];

    public int GetShopStoreCoinsPackageCount() => _items.Count(item => item.CoinPackage);

    /// <summary>The most coins that a pack gives beyond ten for each dollar.</summary>
    public int GetMaxGiveGold(PurchaseMethod method) =>
        GetShopStoreCoinsPackage(method).Select(product => product.GiveCoins - (int)(product.Price * CoinsOfADollar)).DefaultIfEmpty().Max();

    public PaymentItem? GetMinOrderItem(PayIndex[] indexes) => GetMinOrderItem([.. indexes.Select(index => (int)index)]);

    public PaymentItem? GetMinOrderItem(List<int> indexes) =>
        indexes.Select(GetPaymentItemByIndex).OfType<PaymentItem>().MinBy(item => item.GetMinSubOrder());

    /// <summary>Keeps only what a store has.</summary>
    /// <param name="productsMap">The place of each of its products, by id.</param>
    public void RefreshAvailableProducts(IReadOnlyDictionary<string, int> productsMap)
    {
        foreach (PaymentSubItem product in Products.ToList())
        {
            if (productsMap.TryGetValue(product.ProductId, out int order))
            {
                product.Order = order;
            }
            else
            {
                product.PayItem.SubItems.Remove(product.PayType);
            }
        }

        _items.RemoveAll(item => item.SubItems.Count == 0);
    }

    internal PurchaseMethod Resolve(PurchaseMethod method) => method == PurchaseMethod.None ? PayingMethod : method;
}
