using Game.Config;
using Game.Rewards;

namespace Player.Tests.Gifts;

public sealed class SignInTests : PlayerTest
{
    public SignInTests()
    {
        StartBefore(14);
        User.DailyGetRewardDay = 0;
    }

    private static (int Coins, int PetPoints, int Hammers) Holdings => (Coins, User.PetPoint, Hammers);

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
        Assert.Equal((150, 20, 1), Holdings);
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
        Assert.Equal((20, 0, 0), Holdings);

        MoveClock(24);
        Assert.Equal((true, 1), (SignIn.IsDue, SignIn.Day));
    }

    [Fact]
    public void AClockThatWasOnceAheadKeepsNoRewardAwayNeitherHereNorOnAnotherMachine()
    {
        MoveClock(24 * 400);
        Assert.True(SignIn.Instance!.Take());
        MoveClock(24 * -400);
        Kill();
        Assert.False(SignIn.IsDue);
        MoveClock(24);
        Assert.Equal((true, 1), (SignIn.IsDue, SignIn.Day));

        User.DailyGetRewardDay = 991231;
        User.VideoDailyDay = 991231;
        SignIn.CorrectMarks();
        Assert.False(SignIn.Instance!.Take());
        MoveClock(24);
        Assert.True(SignIn.IsDue);
    }
}
