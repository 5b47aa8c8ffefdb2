using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Tools.Soak;

/// <summary>
/// The player of the game that gets killed: buys all kinds of goods with all answers, and has little patience.
/// Says on a line each what it orders, and when a kill would hurt.
/// </summary>
internal sealed class Spendthrift(Random random)
{
    public const string Ordered = "ordered";
    public const string Loaded = "loaded";

    // As the log calls them.
    public const string Paid = "paid";
    public const string Delivered = "delivered";

    /// <summary>Counts in the save how often the callback of the pack for a lost stage has run.</summary>
    public const string ContinuesKey = "SoakContinues";

    private static readonly PurchaseAnswer?[] Answers = [.. Enum.GetValues<PurchaseAnswer>(), PurchaseAnswer.Done, PurchaseAnswer.Late, PurchaseAnswer.Late, null];

    /// <summary>What a piggy bank holds stands in no table.</summary>
    public static List<GiftBag> Packs => CapsConfig.GiftBags.FindAll(pack => pack.Id is < GiftPacks.FirstPiggy or > GiftPacks.LastPiggy);

    private static PaymentManager Payments => PaymentManager.GetInstance();

    public int Live(string folder)
    {
        Log.Written += Tell;
        using var game = new TitleGame(folder);
        game.Load();
        Console.WriteLine(Loaded);
        while (true)
        {
            game.Play(random.Next(50) == 0 ? Ticks.FromSeconds(100) : random.Next(1, 40));
            if (Windows.IsVisible<UIStoreSheet>())
            {
                Windows.Get<UIStoreSheet>().GetChildComponent<Button>(random.Next(3) == 0 ? "CancelBtn" : "BuyBtn").OnClick!();
            }
            else if (random.Next(5) == 0 || !Windows.CloseFront())
            {
                Buy();
            }
        }
    }

    private static void Tell(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            Console.Error.WriteLine(entry);
        }
        else if (entry.Event is Paid or Delivered)
        {
            Console.WriteLine(entry.Event);
        }
    }

    private static void Continue() => DB.SetInt(ContinuesKey, DB.GetInt(ContinuesKey) + 1);

    private void Buy()
    {
        if (Answers[random.Next(Answers.Length)] is { } answer)
        {
            NextAnswer<PurchaseAnswer>.Order(answer);
        }

        switch (random.Next(10))
        {
            case 0:
                Payments.BuySubscribe(SubscribeManager.PayIndex, null);
                break;
            case < 4:
                Payments.BuyCoins(random.Next(1, 7));
                break;
            case 4:
                BuyPack(GiftPacks.Find(GiftPacks.Continue)!);
                break;
            default:
                BuyPack(Packs[random.Next(Packs.Count)]);
                break;
        }
    }

    /// <summary>Packs share products, so the store's file alone doesn't tell which one was paid.</summary>
    private static void BuyPack(GiftBag pack)
    {
        Order? last = Payments.Orders.LastOrDefault();
        GiftPacks.BuyGiftBag(pack.Id, pack.Id == GiftPacks.Continue ? Continue : null);

        // None is placed where the store still holds the money for an earlier one.
        if (!GiftPacks.CostsCoins(pack) && Payments.Orders[^1] is var placed && placed.Id != last?.Id)
        {
            Console.WriteLine($"{Ordered} {placed.Id} {pack.Id}");
        }
    }
}
