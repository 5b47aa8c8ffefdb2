using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Events;
using Game.Map;
using Game.Shop;

namespace Game.Tests.Wheel;

public sealed class WheelTests : EventGame
{
    private const string Table = "ActivityLuckyDrawReward";
    private const string Window = nameof(UIActivityDraw);

    public WheelTests()
    {
        StartAt(27);
        PlayUntilLogin();
        Ledger.Spend(RewardValue.Item(PurchasedItem.ItemDrawChance, LuckyWheel.Tickets), "Test");
    }

    [Fact]
    public void TheHandStopsOnTheSectorThatIsPaid()
    {
        UseTables(string.Join('\n', Enumerable.Range(1, 12).Select(k => $"1 gold:{k} 1 1 0")), string.Join(',', Enumerable.Range(0, 12)));
        UIActivityDraw window = Open();
        for (int sector = 0; sector < 12; sector++)
        {
            Ledger.Grant(RewardValue.Coins(70 - Holdings.Coins), "Test");
            Click(Window, "DrawBtn");
            PlayUntil(() => window.Now == UIActivityDraw.Step.Prize);
            PrizeFace top = window.GetChild("Fans").Children.Select(fan => fan.GetBelow<PrizeFace>()!).MaxBy(face => face.Node.WorldPosition.Y)!;
            Play(0.6);
            Click(Window, "GetBtn");
            PlayUntil(() => window.Now == UIActivityDraw.Step.Idle);

            Assert.Equal(($"x{sector + 1}", sector + 1), (top.Count!.Text, Holdings.Coins));
        }
    }

    [Fact]
    public void TheWheelTurnsOnFromWhereItStandsAndOnlySlowsDown()
    {
        int[] sectors = [7, 1, 6, 0, 11, 4, 10, 5, 11];
        UseTables(string.Join('\n', Enumerable.Range(1, 12).Select(k => $"1 gold:{k} 1 1 0")), string.Join(',', sectors));
        UIActivityDraw window = Open();
        Node wheel = window.GetChild("Wheel");
        foreach (int sector in sectors)
        {
            Ledger.Grant(RewardValue.Coins(70), "Test");
            float stands = wheel.Angle;
            Click(Window, "DrawBtn");
            float last = 20;
            while (window.Now == UIActivityDraw.Step.Spinning)
            {
                float turned = MathF.IEEERemainder(stands - wheel.Angle, 360);
                Assert.InRange(turned, -0.001f, last + 0.001f);
                (stands, last) = (wheel.Angle, turned);
                Play(Ticks.Seconds);
            }

            Assert.Equal(sector, window.Pointed);
            Play(0.6);
            Click(Window, "GetBtn");
            PlayUntil(() => window.Now == UIActivityDraw.Step.Idle);
        }
    }

    [Theory]
    [InlineData(0, 0, 5.9)]
    [InlineData(6, 4, 2.1026)]
    public void TheFirstSpinsTakeLongest(int earlier, int sector, double seconds) => Assert.Equal(seconds, new WheelSpin(sector, earlier).Seconds, 3);

    [Theory]
    [InlineData(0.1, "kill")]
    [InlineData(8, "kill")]
    [InlineData(8, "back")]
    [InlineData(8, "GetBtn")]
    [InlineData(8, "SellBtn")]
    public void HoweverASpinEndsItIsPaidOnce(double after, string end)
    {
        // The first spin for coins is scripted to end on the rainbow.
        ActivityLuckyDrawReward sector = LuckyWheel.Sectors.Single(sector => sector.Prize.Items[0].ItemId == PurchasedItem.ItemInGame_Rainbow);
        (int coins, int rainbows) = end == "SellBtn" ? (sector.sellPrice, 0) : (0, sector.Prize.Items[0].Value);
        int before = Rainbows();
        Ledger.Grant(RewardValue.Coins(70), "Test");
        Open();
        Click(Window, "DrawBtn");
        Play(after);
        Assert.Equal((0, before), (Holdings.Coins, Rainbows()));
        if (end == "back")
        {
            PressEscape();
            Assert.Equal(Window, PopUp);
            Assert.Equal(before + rainbows, Rainbows());
        }
        else if (end != "kill")
        {
            Click(Window, end);
        }

        KillAndStart();
        KillAndStart();
        Assert.Equal((coins, before + rainbows), (Holdings.Coins, Rainbows()));

        static int Rainbows() => Owned(PurchasedItem.ItemInGame_Rainbow);
    }

    [Fact]
    public void TheBackKeyWaitsForTheWheelLikeTheCross()
    {
        Ledger.Grant(RewardValue.Coins(70), "Test");
        UIActivityDraw window = Open();
        Click(Window, "DrawBtn");
        PressEscape();
        Assert.Equal((Window, UIActivityDraw.Step.Spinning), (PopUp, window.Now));
        PlayUntil(() => window.Now == UIActivityDraw.Step.Prize);
        PressEscape();
        PlayUntil(() => window.Now == UIActivityDraw.Step.Idle);
        PressEscape();
        Assert.Null(PopUp);
    }

    [Theory]
    [InlineData("gold", 3, "GetBtn", 210 + 15, 0)]
    [InlineData("petpoint", 2, "SellBtn", 6, 2)]
    public void ATripleSpinCostsAndPaysThreeTimes(string prize, int tickets, string end, int coins, int ticketsLeft)
    {
        UseTables($"1 {prize}:5 1 2 0");
        Ledger.Grant(new GameRewards(RewardValue.Coins(210), RewardValue.Item(PurchasedItem.ItemDrawChance, tickets)), "Test");
        UIActivityDraw window = Open();
        Assert.Equal(("70", "x5", true), Offer());
        window.SetMultiple(3);
        Assert.Equal(("210", "x15", false), Offer());

        Click(Window, "DrawBtn");
        PlayUntil(() => window.Now == UIActivityDraw.Step.Prize);
        Play(0.6);
        Assert.Equal(prize != "gold", window.GetChild("SellBtn").Active);
        Click(Window, end);
        PlayUntil(() => window.Now == UIActivityDraw.Step.Idle);
        Assert.Equal((coins, ticketsLeft, 3), (Holdings.Coins, LuckyWheel.Tickets, LuckyWheel.Spins));

        window.GetChild("Draw1Btn").Active = true;
        Click(Window, "Draw1Btn");
        Assert.Equal(("70", "x5", true), Offer());

        (string Price, string Prize, bool HasVideo) Offer() =>
            (window.GetChildComponent<Label>("DrawCoin").Text, window.GetChild("Fans").GetBelow<PrizeFace>()!.Count!.Text, window.GetChildComponent<Button>("WatchBtn").Enabled);
    }

    [Fact]
    public void ADamagedTableClosesOnlyTheWheel()
    {
        foreach (string? table in new[] { null, "", "1 gold:5 1", "1 gold:5 many 1 0", "-1 gold:5 1 1 0", "1 nothing 1 1 0" })
        {
            UseTables(table);
            Assert.Equal((false, false, null), (LuckyWheel.IsOpen, MapPopManager.PopLuckyDraw(), LuckyWheel.Buy()));
            Assert.NotNull(ActivityManager.Instance!.Level.GetLevelData(7));
        }
    }

    private void UseTables(string? sectors, string scripted = "0")
    {
        PutTable(Table, sectors);
        PutTable("ActivityLuckyDrawRand", scripted);
        ActivityManager.Instance!.Reload();
    }

    private UIActivityDraw Open()
    {
        UIActivityDraw window = Windows.Open<UIActivityDraw>();
        PlayUntil(Window);
        return window;
    }
}
