/*
 * Checks that the extra reward for stage 15 comes with its first win only, not with a loss, a
 * repeat or the next stage.
 */
using Game.Board;
using Game.Booking;

namespace Player.Tests.Gifts;

public sealed class HardStageTests : PlayerTest
{
    [Fact]
    public void OnlyTheFirstWinPaysAndAKillAfterItLosesNothing()
    {
        StartBefore(15);
        Book(15, TGameFailReason.StepLimit);
        Assert.Equal((0, 0, 0), (Coins, User.PetPoint, Hammers));

        Assert.Contains(WinReward.HardStage, Book(15).Rewards);
        Assert.DoesNotContain(WinReward.HardStage, Book(15).Rewards);
        Assert.DoesNotContain(WinReward.HardStage, Book(16).Rewards);
        // What was paid must already be saved at this point.
        Kill();
        Assert.Equal((20, 0, 1), (Coins, User.PetPoint, Hammers));
    }
}
