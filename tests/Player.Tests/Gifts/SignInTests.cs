/*
 * Checks the daily sign-in with its round of seven rewards. SignIn.Day counts from 0, Take pays
 * the reward of the day, and IsDue tells whether the first one is still open. The clock is moved
 * both ways to show that neither a gap nor a wrong date pays twice or blocks later days.
 */
using Game.Rewards;
using Game.Shop;

namespace Player.Tests.Gifts;

public sealed class SignInTests : PlayerTest
{
    public SignInTests()
    {
        StartBefore(14);
        // Clears the mark of the last day taken, so that the first reward is due.
        User.DailyGetRewardDay = 0;
    }

    private static IReadOnlyList<RewardValue> Rewards => SignIn.Instance!.Rewards;

    [Fact]
    public void TheRoundWrapsAfterSevenDaysAndBeginsAnewAfterAGap()
    {
        var days = new List<int>();
        foreach (int later in new[] { 0, 1, 1, 1, 1, 1, 1, 1, 1, 2 })
        {
            MoveClock(24 * later);
            days.Add(SignIn.Day + 1);
            Assert.True(SignIn.Instance!.Take());
            Assert.False(SignIn.IsDue);
        }

        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 1, 2, 1], days);
        ILookup<GameRewardType, int> paid = days.Select(day => Rewards[day - 1]).ToLookup(reward => reward.Type, reward => reward.Value);
        // Day 5 comes up once in the ten visits, so its item is owned exactly in the amount of one
        // reward.
        Assert.Equal((paid[GameRewardType.Gold].Sum(), paid[GameRewardType.PetPoint].Sum(), Rewards[4].Value), (Coins, User.PetPoint, Owned(Rewards[4].ItemId)));
    }

    [Fact]
    public void ADayPaysTwiceAtMostAndAClockSetBackBringsNothing()
    {
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => SignIn.Instance!.Take()).ToArray());

        MoveClock(24 * -2);
        Kill();
        Assert.False(SignIn.Instance!.Take());
        MoveClock(24 * 2);
        Assert.False(SignIn.Instance.Take());
        Assert.Equal(2 * Rewards[0].Value, Coins);

        MoveClock(24);
        // Two payments on one day move the round on by a single day.
        Assert.Equal((true, 1), (SignIn.IsDue, SignIn.Day));
    }

    [Fact]
    public void AClockThatWasOnceAheadKeepsNoRewardAwayNeitherHereNorOnAnotherMachine()
    {
        MoveClock(24 * 400);
        Assert.True(SignIn.Instance!.Take());
        MoveClock(24 * -400);
        Kill();
        // The mark from 400 days ahead now counts as today's, so the wait is one day and not 400.
        Assert.False(SignIn.IsDue);
        MoveClock(24);
        Assert.Equal((true, 1), (SignIn.IsDue, SignIn.Day));

        User.DailyGetRewardDay = 991231;
        User.VideoDailyDay = 991231;
        // Treats marks set from outside in the same way: today counts as taken and tomorrow is
        // due.
        SignIn.CorrectMarks();
        Assert.False(SignIn.Instance!.Take());
        MoveClock(24);
        Assert.True(SignIn.IsDue);
    }
}
