/*
 * Checks that daily allowances follow the furthest day reached, not the local date alone. The
 * likes, tickets, stage coins and subscription box are used up, then the time zone moves the date
 * back and the clock brings the same day again. Only the day after that renews them.
 */
using Game.Modes;
using Game.Shop;

namespace Player.Tests;

/// <summary>Shortly after midnight the player flies west, into yesterday, and has the same day once more.</summary>
public sealed class JourneyTests : LoginTest
{
    private static int CoinsOfStage => ChallengeManager.BookStageWin(0).Gold;

    /// <summary>
    /// Reading this takes the box, so a second read on the same day gives false.
    /// </summary>
    private static bool TakesBox => SubscribeManager.Instance!.GetSubscribeReward();

    [Fact]
    public void ADayThatComesTwiceGivesNothingTwice()
    {
        Prepare("", won: 30);
        GoTo(new DateTime(2026, 5, 2, 2, 0, 0));
        PutCloudFile("ServerExtend.txt", "OpenSubscribe,1");
        LogIn();
        User.HasPassedChallenge[0] = 1;
        PaymentManager.GetInstance().BuySubscribe(SubscribeManager.PayIndex, null);
        // Gives the purchase ten ticks to take effect before the box is asked for.
        Play(ticks: 10);
        Assert.True(TakesBox);
        (int likes, int tickets, int coins) = (User.SentimentChance, ChallengeManager.Tickets, CoinsOfStage);
        User.SaveSentimentRecord("friend");
        Assert.True(Ledger.Spend(RewardValue.Item(PurchasedItem.Item_Challenge), "Test"));

        Life.Zone = TimeSpan.FromHours(-10);
        LogIn();
        Assert.Equal((likes - 1, tickets - 1, 0, false), (User.SentimentChance, ChallengeManager.Tickets, CoinsOfStage, TakesBox));
        MoveClock(hours: 12);
        LogIn();
        Assert.Equal((likes - 1, tickets - 1, 0, false), (User.SentimentChance, ChallengeManager.Tickets, CoinsOfStage, TakesBox));

        MoveClock(hours: 24);
        LogIn();
        Assert.Equal((likes, coins, true), (User.SentimentChance, CoinsOfStage, TakesBox));
    }
}
