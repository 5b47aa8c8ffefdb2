using Foundation;
using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Tools.Soak;

/// <summary>Starts a copy of a killed game, and compares what its player then has with what the store's file says was paid.</summary>
internal sealed class PurchaseAudit
{
    private const string Coins = "coins";

    /// <summary>What a player has who never bought anything.</summary>
    private Dictionary<string, long>? _first;

    /// <summary>The gift pack of each order that was for one.</summary>
    public Dictionary<long, int> PackOfOrder { get; } = [];

    public int Payments { get; private set; }

    /// <summary>The first call is for the save before any purchase.</summary>
    /// <param name="lost">A file that goes bad with the kill.</param>
    /// <returns>How many orders were paid and still had to be delivered.</returns>
    /// <exception cref="InvalidDataException">Something was lost or given twice.</exception>
    public int Run(string folder, string? lost = null)
    {
        string copy = Directory.CreateTempSubdirectory("audit").FullName;
        try
        {
            Array.ForEach(Directory.GetFiles(folder), file => File.Copy(file, Path.Combine(copy, Path.GetFileName(file))));
            if (lost is not null && File.Exists(Path.Combine(copy, lost)))
            {
                File.WriteAllBytes(Path.Combine(copy, lost), new byte[new FileInfo(Path.Combine(copy, lost)).Length]);
            }

            using var game = new TitleGame(copy);
            game.Load();
            int before = PaymentManager.PurchaseCount;
            game.Play(Ticks.FromSeconds(3));
            var books = new StoreFile(copy);
            books.Read();
            Compare(books.Payments);
            return PaymentManager.PurchaseCount - before;
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static void Add(Dictionary<string, long> counts, string what, long more) => counts[what] = counts.GetValueOrDefault(what) + more;

    private static void Add(Dictionary<string, long> counts, GiftBag pack, int times)
    {
        Add(counts, $"pack {pack.Id}", times);
        foreach (RewardValue goods in pack.Rewards.Items.Where(goods => goods.ItemId != PurchasedItem.Item_InfiniteHeart))
        {
            Add(counts, goods.Type == GameRewardType.Gold ? Coins : $"{goods.ItemId}", (long)goods.Value * times);
        }
    }

    private static Dictionary<string, long> Owned()
    {
        Dictionary<string, long> owned = Enum.GetValues<PurchasedItem>().Where(item => item.IsItem())
            .ToDictionary(item => $"{item}", item => (long)GameUserItemManager.Instance.GetItemCount(item));
        Spendthrift.Packs.ForEach(pack => Add(owned, $"pack {pack.Id}", pack.GetHasBuyCount()));
        Add(owned, Coins, LocalUser.Current.Coins);
        Add(owned, "purchases", PaymentManager.PurchaseCount);
        Add(owned, "subscription", SubscribeManager.Instance!.SubscribeValidity() && DB.HasKey("KEY_SUBSCRIBE_SUCCESS") ? 1 : 0);

        // The five steps came either by the callback or as the item.
        Add(owned, $"{PurchasedItem.ItemAfterGame_PlusStep}", DB.GetInt(Spendthrift.ContinuesKey));
        return owned;
    }

    private void Compare(IReadOnlyList<Payment> payments)
    {
        Payments = payments.Count;
        Dictionary<string, long> owned = Owned();
        _first ??= owned;
        var due = new Dictionary<string, long>(_first);
        double dollars = 0;
        foreach (Payment payment in payments)
        {
            PaymentSubItem product = PaymentManager.GetInstance().Catalogue.GetPaymentItemProductID(payment.ProductId)!;
            dollars += product.Price;
            Add(due, "purchases", 1);
            Add(due, Coins, product.GiveCoins);
            if (product.IsSubscription)
            {
                due["subscription"] = 1;
            }
            else if (product.GiveCoins == 0)
            {
                GiftBag pack = GiftPacks.Find(PackOfOrder[payment.OrderId])!;
                Add(due, pack, 1);
                Add(due, $"{PurchasedItem.ItemAfterGame_PlusStep}", pack.Id == GiftPacks.Continue ? 1 : 0);
            }
        }

        // The store knows nothing of these: their count must agree with their price and their goods.
        foreach (GiftBag pack in Spendthrift.Packs.Where(GiftPacks.CostsCoins))
        {
            Add(due, pack, pack.GetHasBuyCount());
            Add(due, Coins, -(long)pack.Price * pack.GetHasBuyCount());
        }

        List<string> faults = [.. due.Where(entry => owned[entry.Key] != entry.Value).Select(entry => $"{entry.Key} {owned[entry.Key]} in place of {entry.Value}")];

        // The total is a float, which each addition rounds.
        if (Math.Abs(PaymentManager.PurchaseInTotal - dollars) > dollars * payments.Count * 1e-7)
        {
            faults.Add($"a total of {PaymentManager.PurchaseInTotal} in place of {dollars:F2}");
        }

        faults.AddRange(payments.Where(payment => !payment.Finished).Select(payment => $"order {payment.OrderId} is never finished"));
        if (faults.Count > 0)
        {
            throw new InvalidDataException(string.Join(", ", faults));
        }
    }
}
