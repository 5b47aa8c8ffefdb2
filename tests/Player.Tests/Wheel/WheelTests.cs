using Foundation;
using Game.Config;
using Game.Events;
using Game.Shop;

namespace Player.Tests.Wheel;

public sealed class WheelTests : PlayerTest
{
    public WheelTests()
    {
        StartBefore(27);
        Ledger.Spend(RewardValue.Item(PurchasedItem.ItemDrawChance, LuckyWheel.Tickets), "Test");
    }

    [Theory]
    [InlineData(3, 0, 0)]
    [InlineData(2, 210, 2)]
    public void ThreeSpinsAtOnceTakeThreeTicketsOrAllTheirCoins(int tickets, int coins, int ticketsLeft)
    {
        Give($"gold:{coins},item:{(int)PurchasedItem.ItemDrawChance}-{tickets}");
        Assert.NotNull(LuckyWheel.Buy(multiple: 3));
        Assert.Equal((0, ticketsLeft, 3), (Coins, LuckyWheel.Tickets, LuckyWheel.Spins));
    }

    [Fact]
    public void DrawsFollowBothWeightsAndAreWorthALittleLessThanTheyCost()
    {
        const int Draws = 20000;
        LuckyDrawActivity odds = ActivityManager.Instance!.Draw;
        var random = new MyRandom(5);
        Follows(odds.LuckyDrawRandTamsy, sector => sector.weight);
        Follows(odds.LuckyDrawRandTamsyGold, sector => sector.goldWeight);

        void Follows(Func<MyRandom, int> pick, Func<ActivityLuckyDrawReward, int> weightOf)
        {
            int[] picks = [.. Enumerable.Range(0, Draws).Select(_ => pick(random))];
            double sum = LuckyWheel.Sectors.Sum(weightOf);
            Assert.All(LuckyWheel.Sectors, (sector, k) => Assert.Equal(weightOf(sector) / sum, picks.Count(picked => picked == k) / (double)Draws, 0.008));
            Assert.InRange(LuckyWheel.Sectors.Sum(sector => weightOf(sector) * Worth(sector.Prize.Items[0])) / sum, 50, 65);
        }

        // At the prices for which the sectors were weighed. The store doesn't sell a while of free colour balls; it counts as three.
        static int Worth(RewardValue prize) => prize switch
        {
            { Type: GameRewardType.Gold } => prize.Value,
            { Type: GameRewardType.PetPoint } => prize.Value / 4,
            { ItemId: PurchasedItem.ItemPreGame_AddEatColor, TimeLimit: > 0 } => 3 * 50,
            _ => prize.Value * prize.ItemId switch
            {
                PurchasedItem.ItemInGame_Resort => 25,
                PurchasedItem.ItemInGame_Hammer => 30,
                PurchasedItem.ItemPreGame_AddBomb => 40,
                PurchasedItem.ItemInGame_Exchange => 45,
                PurchasedItem.ItemPreGame_AddEatColor => 50,
                PurchasedItem.ItemInGame_Rainbow => 70,
                PurchasedItem.Item_InfiniteHeart => 150,
                _ => throw new ArgumentException($"What is {prize.ItemId} worth?"),
            },
        };
    }

    [Fact]
    public void AnotherDrawIsATicketAndAPayerGetsTheGiftBagsContentsInstead()
    {
        CloudConfig.Save(new Dictionary<string, string> { ["ActivityLuckyDrawReward"] = "1 again\n0 gift:1 1 5 0", ["ActivityLuckyDrawRand"] = "0" }, version: 1);
        ActivityManager.Instance!.Reload();
        LuckyWheel.GrantForVideo();
        LuckyWheel.Take();
        Assert.Equal(1, LuckyWheel.Tickets);

        PaymentManager.PurchaseInTotal = 1;
        LuckyWheel.Buy();
        LuckyWheel.Take();
        Assert.Equal((0, (120, 0, 2)), (LuckyWheel.Tickets, (Coins, User.PetPoint, Hammers)));
    }
}
