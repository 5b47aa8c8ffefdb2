/*
 * Checks that a payment and its goods stay together when the game is killed, files are damaged or
 * writing fails. An order is kept in the save and the payment in the store's own file, and the
 * tests bring the two out of step and start again. Opening the game reconciles them: it delivers
 * what is paid and finishes it once. Reopening is therefore the usual last step, followed by a
 * look at coins, payments and orders.
 */
using Foundation;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Tests.Payments;

/// <summary>What was paid for arrives exactly once, whatever is killed or broken.</summary>
public sealed class OrderTests : PayingGame
{
    private string StorePath => new StoreFile(Folder).Path;

    /// <summary>
    /// The numbers are what one payment brings: 30 coins and one item with extra steps, or 120
    /// coins and no such item.
    /// </summary>
    [Theory]
    [InlineData(GiftPacks.Continue, 30, 1)]
    [InlineData(1, 120, 0)]
    public void AnOrderThatIsStoppedAfterAnyOfItsStepsGivesWhatWasPaidOnce(int pack, int coins, int steps)
    {
        Open();
        // The files at each step of the order, under the name of the step. The order of insertion
        // is kept, which the check of the steps relies on.
        var kills = new OrderedDictionary<string, Dictionary<string, byte[]>>();
        Answer(PurchaseAnswer.Done);
        GiftPacks.BuyGiftBag(pack, () => Assert.Fail("Its window is never closed"));
        for (int tick = 0; tick < 40; tick++)
        {
            // A kill can come before the save has caught up with the store, or after.
            Dictionary<string, byte[]> saveBefore = ReadFiles();
            Loop.Tick();
            // The save of the tick before must be on disk, so a snapshot is at most one tick
            // behind.
            Assert.True(DB.IsSaved(DB.Tick - 1));
            // An order that is no longer listed counts as finished. The second word follows the
            // payment in the store.
            string step = $"{Payments.Orders.SingleOrDefault()?.State ?? OrderState.Finished} {(Paid.Count == 0 ? "unpaid" : Paid[0].Finished ? "finished" : "paid")}";
            Dictionary<string, byte[]> files = ReadFiles();
            // Keeps the first snapshot of each step. Damaged variants are added only after a
            // payment exists.
            if (kills.TryAdd(step, files) && Paid.Count > 0)
            {
                // The store's file is new and the save is from before the tick, as if the kill had
                // come between their writes.
                kills.Add($"{step}, save behind", new(saveBefore) { [StorePath] = File.ReadAllBytes(StorePath) });
                foreach (string lost in (string[])[Path.Combine(Folder, "save.db"), StorePath])
                {
                    // The lost file keeps its length but holds only zeros.
                    kills.Add($"{step}, {Path.GetFileName(lost)} lost", new(files) { [lost] = new byte[files[lost].Length] });
                }
            }
        }

        // The names with a comma are the damaged variants; the others must be these four steps, in
        // this order.
        Assert.Equal(["Open unpaid", "Open paid", "Delivered paid", "Finished finished"], kills.Keys.Where(step => !step.Contains(',')));
        foreach ((string step, Dictionary<string, byte[]> files) in kills)
        {
            Kill();
            // The copy in the cloud has to go too, or the start could take progress from there
            // instead of from the snapshot.
            Directory.Delete(CloudFolder, recursive: true);
            Array.ForEach(Directory.GetFiles(Folder), File.Delete);
            files.ToList().ForEach(file => File.WriteAllBytes(file.Key, file.Value));
            // The second start must add nothing to what the first has given.
            for (int start = 0; start < 2; start++)
            {
                Open();
                int paid = Paid.Count;
                // The expected goods follow from the payments that the store knows after this
                // start. The step is on both sides so that a failure names its snapshot.
                Assert.Equal(
                    (step, coins * paid, steps * paid, paid, paid),
                    (step, Coins, Owned(PurchasedItem.ItemAfterGame_PlusStep), GiftPacks.Find(pack)!.GetHasBuyCount(), PaymentManager.PurchaseCount));
                Assert.All(Paid, payment => Assert.True(payment.Finished));
                Kill();
            }
        }

        Assert.All(Faults, fault => Assert.Contains("The save was damaged", fault));
    }

    [Theory]
    [InlineData(2, 700, false)]
    [InlineData(11, 450, false)]
    [InlineData(SubscribeManager.PayIndex, 0, true)]
    public void APaidProductWhoseOrderIsBrokenGivesItsCoinsItsFirstPackOrItsSubscription(int payIndex, int coins, bool subscribed)
    {
        Open();
        Buy(PurchaseAnswer.Late, () => Payments.BuyItem(payIndex, new Order(), null));
        Buy(PurchaseAnswer.Late, () => GiftPacks.BuyGiftBag(GiftPacks.Continue));
        // Cuts into the first order only. The pack ordered second stays readable and must still
        // give its 30 coins.
        DB.SetString("Orders", DB.GetString("Orders")[5..]);

        Open();
        Assert.Equal((coins + 30, 2, subscribed), (Coins, PaymentManager.PurchaseCount, SubscribeManager.Instance!.SubscribeValidity()));
        // The readable order counts as a purchase of its own pack, and pack 3 gets no purchase
        // from the broken one.
        Assert.Equal((1, 0), (GiftPacks.Find(GiftPacks.Continue)!.GetHasBuyCount(), GiftPacks.Find(3)!.GetHasBuyCount()));
        Assert.Contains(Logged(LogLevel.Warning), line => line.Contains("An order can't be read"));
        Assert.Empty(Faults);
    }

    [Fact]
    public void FreeHeartsThatWereOrderedWithAnEarlierVersionKeepTheirHours()
    {
        Open();
        Buy(PurchaseAnswer.Late, () => GiftPacks.BuyGiftBag(5));
        Payment paid = Paid.Single();
        // Replaces the order with one that lacks a state and has its hours in TimeLimit. These 24
        // hours must count, not the Value of 1.
        DB.SetString("Orders", $$"""{"Id":{{paid.OrderId}},"ProductId":"{{paid.ProductId}}","Goods":[{"Type":3,"Value":1,"ItemId":29,"TimeLimit":24}]}""");

        Open();
        Assert.Equal(24, HeartManager.FreeHeartLeft.TotalHours, 0.01);
    }

    /// <summary>
    /// In turn: no order at all, no list of goods, an empty place in the list, an unknown state and
    /// an unknown item. They can be parsed as JSON, so they have to be refused by their content.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{"Id":1,"ProductId":"x","Goods":null}""")]
    [InlineData("""{"Id":1,"ProductId":"x","Goods":[null]}""")]
    [InlineData("""{"Id":1,"ProductId":"x","State":9}""")]
    [InlineData("""{"Id":1,"ProductId":"x","Goods":[{"Type":3,"Value":1,"ItemId":77}]}""")]
    public void AnOrderThatMakesNoSenseIsDropped(string line)
    {
        DB.Open(Folder);
        DB.SetString("Orders", line);
        Open();
        Assert.Empty(Payments.Orders);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// In turn: an empty file, one that breaks off, a payment that is null and one without any
    /// values.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[{\"OrderId\":1,")]
    [InlineData("[null]")]
    [InlineData("[{}]")]
    public void ABrokenFileOfTheStoreIsSetAsideAndTheStoreSellsOn(string content)
    {
        File.WriteAllText(StorePath, content);
        Open();
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(1));
        // The broken content is kept unchanged beside the new file while the purchase goes
        // through.
        Assert.Equal((100, content), (Coins, File.ReadAllText(StorePath + ".broken1")));
        Assert.Contains(Logged(LogLevel.Warning), line => line.Contains("set aside"));
        Assert.Empty(Faults);
    }

    [Fact]
    public void AStoreThatCannotWriteTakesNothingAndWhatItCannotFinishIsNotGivenAgain()
    {
        Open();
        Buy(PurchaseAnswer.Late, () => Payments.BuyCoins(1));
        // A directory with this name stands in the way when the store writes its file.
        Directory.CreateDirectory(StorePath + ".new");
        Open();
        // Clears the windows left from the start, so that the message read next belongs to the
        // second purchase.
        CloseAll();
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(2));
        Assert.Equal((Localization.Get("PurchaseFailed"), false), (Message, Paid.Single().Finished));

        Directory.Delete(StorePath + ".new");
        Open();
        // The coins were given while the payment could not be finished. Finishing it now must
        // leave them at 100, not 200.
        Assert.Equal((100, true), (Coins, Paid.Single().Finished));
    }

    /// <summary>Not even at the next start, when the books can be written again.</summary>
    [Fact]
    public void WhatTheStoreHasRefusedIsNeverPaid()
    {
        Open();
        DirectoryInfo obstacle = Directory.CreateDirectory(StorePath + ".new");
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(1));
        Assert.Equal(Localization.Get("PurchaseFailed"), Message);
        obstacle.Delete();
        Open();
        // The purchase was refused before the obstacle went, so the new start must find neither a
        // payment nor coins.
        Assert.Equal((0, 0), (Coins, Paid.Count));
    }

    [Fact]
    public void AGameThatCannotSaveTakesNoMoneyAndFinishesNoOrder()
    {
        Open();
        Answer(PurchaseAnswer.Done);
        Payments.BuyCoins(1);
        PlayUntil(() => Paid.Count == 1);
        // Closes the save once the payment exists but before the game has had time to finish it.
        DB.Close();
        Play(1);
        CloseAll();
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(2));
        Assert.Equal((Localization.Get("PurchaseFailed"), false), (Message, Paid.Single().Finished));

        Open();
        // The unfinished payment brings the coins at the next start, when they can be saved.
        Assert.Equal((100, true), (Coins, Paid.Single().Finished));
    }

    [Fact]
    public void AnOrderThatTheStoreReportsAgainAfterItWasFinishedGivesNothingMore()
    {
        Open();
        Buy(PurchaseAnswer.Late, () => Payments.BuyCoins(1));
        // Makes the store report the order early. Its late answer then falls into the 90 seconds
        // below and must add nothing.
        Payments.Reconnect();
        Play(1);
        Assert.Equal(100, Coins);
        Play(90);
        Assert.Equal(100, Coins);
    }

    [Fact]
    public void OrdersHaveIdsOfTheirOwnWhenTheClockIsSetBack()
    {
        Open();
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(1));
        // An id taken from the time alone could repeat after this step back.
        Scene.Clock.MoveCalendar(TimeSpan.FromSeconds(-1));
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(1));
        Assert.Equal((200, 2), (Coins, Paid.DistinctBy(payment => payment.OrderId).Count()));
    }

    /// <summary>As a kill at this moment would leave them.</summary>
    private Dictionary<string, byte[]> ReadFiles() => Directory.GetFiles(Folder).ToDictionary(path => path, path =>
    {
        // The running game may hold the files open for writing, so both kinds of sharing have to
        // be allowed.
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        using var bytes = new MemoryStream();
        file.CopyTo(bytes);
        return bytes.ToArray();
    });
}
