/*
 * Checks how a gate on the map is opened, by a key, coins, videos or stars, and when the player is
 * told that it can be. The tests place a started player near the first blocker of CapsConfig,
 * change stars or stages, and ask Gate and Journey for the result.
 */
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Player.Tests.Map;

public sealed class GateTests : PlayerTest
{
    public GateTests() => Start();

    [Fact]
    public void AKeyIsTakenBeforeCoinsAndWhoHasNeitherStaysOutside()
    {
        Ledger.Grant(RewardValue.Item(PurchasedItem.ItemPreGame_UnlockLevel), "Test");
        // One key and exactly one price in coins: the first payment leaves the coins alone, the
        // second takes them all, and the third finds nothing.
        Give($"gold:{Gate.Price}");

        Assert.Equal((true, Gate.Price), (Gate.Pay(), Coins));
        Assert.Equal((true, 0), (Gate.Pay(), Coins));
        Assert.False(Gate.Pay());
    }

    [Fact]
    public void ItsLastVideoOpensIt()
    {
        StartBefore(20);
        Book(20);
        var gate = new Gate(CapsConfig.Blockers[0]);
        List<bool> opens = [];
        // VideosLeft must fall by one with each finished video, and the callback hears true at the
        // last one and false before it.
        for (int left = gate.Data.UnLockUser; left > 0; left--)
        {
            Assert.Equal(left, gate.VideosLeft);
            gate.Watch(opens.Add);
            Life.Videos.End();
        }

        Assert.Equal([.. Enumerable.Repeat(false, gate.Data.UnLockUser - 1), true], opens);
    }

    [Fact]
    public void TheStarsOfEveryStageBeforeItCount()
    {
        StartBefore(20);
        Book(20, stars: 3);
        // Nineteen stages with two stars and the twentieth with three make 41.
        Assert.Equal((true, 19 * 2 + 3), (new Gate(CapsConfig.Blockers[0]).IsInTheWay, Gate.Stars));
    }

    /// <summary>Of 34 stars, the first stage has so many of those that the other nineteen leave to it.</summary>
    [Theory]
    [InlineData(20, 2, 3, true)]
    [InlineData(20, 1, 2, false)]
    [InlineData(20, 3, 3, false)]
    [InlineData(19, 2, 3, false)]
    public void ThatAGateHasItsStarsIsToldWhenTheLastOneComes(int finished, int had, int won, bool told)
    {
        StartBefore(20);
        User.FinishedStageCount = finished;
        // The stages after the first hold 12 * 2 + 7 = 31 stars. Raising the first from 2 to 3
        // goes from 33 to 34 and is told; from 3 to 3 nothing new is reached, and from 1 to 2 the
        // sum stops at 33.
        User.StageStars.Set([had, .. Enumerable.Repeat(2, 12), .. Enumerable.Repeat(1, 7)]);
        Assert.Equal(31 + had, Gate.Stars);
        Book(1, stars: won);
        Kill();
        Assert.Equal(told, Journey.Owes(MapNews.Gate));
    }

    [Fact]
    public void AGateThatIsReachedWithEnoughStarsIsToldOf()
    {
        StartBefore(20);
        Book(20, stars: 3);
        Assert.True(Journey.Owes(MapNews.Gate));
    }

    [Fact]
    public void BehindAnOpenGateTheNextStageIsOpenAndAWalkWaits()
    {
        var gate = new Gate(CapsConfig.Blockers[0]);
        // Both counters stand at the gate's own stage, so passing it must open and save the next
        // one.
        User.FinishedStageCount = User.StageAvailableCount = gate.Data.Stage;
        Assert.True(gate.IsInTheWay);

        Journey.PassGate();

        Assert.Equal((false, true, gate.Data.Stage + 1), (gate.IsInTheWay, Journey.IsWalkDue, DB.GetInt("StageAvailableCount")));
    }
}
