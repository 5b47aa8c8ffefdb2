using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Game.Tests.Rewards;

public sealed class PiggyTests : PiggyGame
{
    private static int Coins => LocalUser.Current.Coins;

    [Fact]
    public void WithoutAVideoTheFreeOneOpensAtOnceAndPaysOnce()
    {
        StartWith(PiggyType.Free, coins: 78, newest: 18);
        GlobalVars.Ads = null;
        int before = Wallet.Count;
        Label price = Windows.Open<UIPiggyBreak>().GetChild("OpenBtn").GetBelow<Label>()!;
        PlayUntil(nameof(UIPiggyBreak));
        Assert.Equal("Piggy_Open_Free", price.Key);

        Click(nameof(UIPiggyBreak), "OpenBtn");
        Assert.Equal((before + 78, PiggyType.Level1), (Wallet.Count, Piggy.CurrType));
        Click(nameof(UIPiggyBreak), "OpenBtn");
        PlayUntil(() => PopUp is null);
        Assert.Equal(before + 78, Wallet.Count);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.3)]
    [InlineData(2)]
    public void HurriedOnItLeavesFromWhereItIs(double after)
    {
        StartWith(PiggyType.Free, coins: 10, newest: 18);
        UIPiggyEffect window = Windows.Open<UIPiggyEffect>();
        Node board = window.GetChild("AddCoinBoard");
        Play(after);
        float place = board.Position.X;
        window.OnBackKey();
        Play(0.04);
        Assert.InRange(board.Position.X, place, place + 60);
        Play(0.5);
        Assert.Equal(600, board.Position.X);
    }

    [Fact]
    public void WhatIsSavedAfterAnExpiryOutlivesItsNotice()
    {
        StartWith(PiggyType.Level1, 1000);
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(Piggy.Tier.timeLimit));
        Book(5);
        Windows.Open<UIPiggyClear>();
        PlayUntil("UIPiggyClear");
        Click("UIPiggyClear", "SureBtn");
        Play(0.5);
        Assert.Equal((60, 1, PiggyType.Level1), (Piggy.CurrCoin, Piggy.PiggyResetTimes, Piggy.CurrType));
    }

    [Fact]
    public void AllFourAreOpenedInTurnAndAKillInTheirWindowsPaysNothingTwice()
    {
        StartWith(PiggyType.Free, 0);
        foreach (PiggyType tier in PiggyManager.Tiers)
        {
            Assert.Equal((true, tier), (Piggy.IsPiggyOpen, Piggy.CurrType));
            PiggyData data = Piggy.Tier;
            Save(tier, data.minOpenCoin);
            int coins = Coins;
            int hammers = Hammers();
            if (tier == PiggyType.Free)
            {
                Open(AdAnswer.Done);
                PlayUntil("UIADVideoTip");
                Click("UIADVideoTip", "ButtonSure");
            }
            else
            {
                Open(PurchaseAnswer.Done);
            }

            PlayUntil(() => Coins != coins);
            KillAndStart();
            Assert.Equal((coins + data.minOpenCoin, hammers + data.unFullReward[PurchasedItem.ItemInGame_Hammer], 0), (Coins, Hammers(), Piggy.CurrCoin));
        }

        Assert.Equal((false, PiggyType.Finish), (Piggy.IsPiggyOpen, Piggy.CurrType));

        static int Hammers() => Owned(PurchasedItem.ItemInGame_Hammer);
    }

    /// <summary>In four days a full one expires, and begins to fill again.</summary>
    [Theory]
    [InlineData(1000, 4, 0, 1000, 3)]
    [InlineData(1000, 4, 5, 1000, 3)]
    [InlineData(600, 0, 2, 720, 2)]
    [InlineData(940, 0, 1, 1000, 3)]
    public void ALatePurchasePaysWhatTheBankHoldsAndNeverLessThanWasOrdered(int ordered, int days, int wins, int paid, int hammers)
    {
        StartWith(PiggyType.Level1, ordered);
        int coins = Coins;
        int owned = Owned(PurchasedItem.ItemInGame_Hammer);
        Open(PurchaseAnswer.Late);
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(days));
        Piggy.IsCanOpenPiggy();
        for (int i = 0; i < wins; i++)
        {
            Book(5);
        }

        Assert.Equal(coins, Coins);
        KillAndStart();
        Assert.Equal((paid, hammers, PiggyType.Level2), (Coins - coins, Owned(PurchasedItem.ItemInGame_Hammer) - owned, Piggy.CurrType));
    }

    [Fact]
    public void WhoStopsWaitingWinsAndOrdersItAgainPaysOnceForAllItHolds()
    {
        StartWith(PiggyType.Level1, 600);
        int coins = Coins;
        Open(PurchaseAnswer.Late);
        Play(5);
        Click(nameof(UIWait), "CancelBtn");
        Book(5);
        Open(PurchaseAnswer.Done);
        PlayUntil(() => Piggy.CurrType == PiggyType.Level2);
        Play(90);
        Assert.Equal((660, 1), (Coins - coins, PaymentManager.PurchaseCount));
    }

    [Fact]
    public void ALatePurchaseTakesThePlaceOfTheOffer()
    {
        StartWith(PiggyType.Level1, 1000);
        Open(PurchaseAnswer.Late);
        Play(70);
        Assert.Equal(nameof(UIPiggyBreak), PopUp);
        Play(25);
        Assert.Equal((nameof(UIMessageBox), PiggyType.Level2), (PopUp, Piggy.CurrType));
    }

    [Fact]
    public void APurchaseWithoutAnAnswerOpensNothing()
    {
        StartWith(PiggyType.Level1, 1000);
        int coins = Coins;
        Open(PurchaseAnswer.None);
        KillAndStart();
        Assert.Equal((coins, PiggyType.Level1, 1000), (Coins, Piggy.CurrType, Piggy.CurrCoin));
    }

    [Fact]
    public void ATableWithoutATierSwitchesItOffAndWinsGoOn()
    {
        StartWith(PiggyType.Level1, 100, newest: 32);
        CapsConfig.Instance.PiggyConfigMap.Remove(PiggyType.Level2);
        Assert.ThrowsAny<Exception>(Piggy.Reload);
        Book(32);
        Assert.Equal((null, 33, 100), (PiggyManager.Instance, LocalUser.Current.StageAvailableCount, DB.GetInt("KEY_PIGGY_COIN")));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("1 16 40 80 5:1")]
    public void ADamagedTableSwitchesOnlyThePiggyBankOff(string? table)
    {
        Start();
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        string path = Path.Combine(ConfigFiles.ContentFolder, "Config", $"{PiggyData.File}.txt");
        File.Delete(path);
        if (table is not null)
        {
            File.WriteAllText(path, table);
        }

        PlayUntilBoard();
        Assert.Null(PiggyManager.Instance);
        Assert.Contains(Faults, fault => fault.Contains(PiggyData.File));
    }

    [Fact]
    public void ABoughtOneIsReportedAsItWasBeforeItWasEmptied()
    {
        StartWith(PiggyType.Level2, 2800);
        Switch(nameof(GameEnviroment.EnableDesignAnalytics));
        Open(PurchaseAnswer.Done);
        PlayUntil(() => Piggy.CurrType == PiggyType.Level3);

        Assert.Equal(
            ["Open_piggy", "window_purchase", "Full_open", "Open_piggy_level2", "purchase:14.99", "purchase_level2:14.99"],
            Reported().Where(line => line.Contains("Piggy:")).Select(line => line.Split("Piggy:")[1].Split(' ')[0]).Distinct());
    }

    [Fact]
    public void TheReminderNamesThePriceThatTheStoreAsks()
    {
        StartWith(PiggyType.Level1, 1000);
        GiftPacks.ProductOf(GiftPacks.Find(Piggy.Pack)!)!.PriceStr = "6,49 €";
        Windows.Open<UIPiggyPush>();
        PlayUntil("UIPiggyPush");
        Assert.Equal("6,49 €", Windows.Front!.GetChildComponent<Label>("LabelPrice").Text);
    }

    private void Open<T>(T answer)
        where T : struct, Enum
    {
        NextAnswer<T>.Order(answer);
        Windows.Open<UIPiggyBreak>();
        PlayUntil("UIPiggyBreak");
        Click("UIPiggyBreak", "OpenBtn");
        Play(0.3);
    }
}
