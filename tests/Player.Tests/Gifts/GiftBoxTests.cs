/*
 * Checks that new wins fill a gift box up to stage 12 and that each full box pays once.
 */
using Game.Board;
using Game.Config;
using Game.Rewards;

namespace Player.Tests.Gifts;

public sealed class GiftBoxTests : PlayerTest
{
    [Fact]
    public void EveryFourthOfTheFirstTwelveWinsFillsABoxThatPaysHalfOnce()
    {
        StartBefore(2);
        CustomConfig.GuideRewards[0] = Bundle("gold:100,petpoint:3,item:5-1");
        var paidAt = new List<int>();
        for (int stage = 2; stage <= 14; stage++)
        {
            // Neither a loss nor a repeated win may count towards the box.
            Book(stage, TGameFailReason.StepLimit);
            Book(stage - 1);
            Assert.False(GiftBox.HasNewStage || GiftBox.IsDue);

            Book(stage);
            Assert.Equal(stage <= 12, GiftBox.HasNewStage);
            GiftBox.HasNewStage = false;
            if (GiftBox.Claim())
            {
                paidAt.Add(stage);
            }
        }

        Assert.Equal([4, 8, 12], paidAt);
        // The first box pays half, rounded down: 100 / 2 = 50 coins, 3 / 2 = 1 point and 1 / 2 = 0
        // hammers. The others add 20 and 30 coins.
        Assert.Equal((50 + 20 + 30, 1, 0), (Coins, User.PetPoint, Hammers));
    }
}
