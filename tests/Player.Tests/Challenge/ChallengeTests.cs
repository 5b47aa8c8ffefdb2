using Game.App;
using Game.Config;
using Game.Modes;
using Game.Shop;

namespace Player.Tests.Challenge;

public sealed class ChallengeTests : PlayerTest
{
    public ChallengeTests() => Start();

    [Theory]
    [InlineData(1, 0, true, false)]
    [InlineData(0, 0, false, false)]
    [InlineData(0, 1, false, true)]
    public void ARunCostsATicketOrCoinsAndNothingComesOfTooFew(int tickets, int runsInCoins, bool byTicket, bool byCoins)
    {
        GameUserItemManager.Instance.RefreshItem(PurchasedItem.Item_Challenge, tickets);
        Ledger.Grant(RewardValue.Coins(runsInCoins * EntryFee.Price), "Test");

        Assert.Equal(byTicket, EntryFee.PayTicket());
        Assert.Equal((0, byCoins, 0), (ChallengeManager.Tickets, EntryFee.PayCoins(), Coins));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void ATicketThatWasCutOffOnItsWayIsStillThere(bool hasLanded, int left)
    {
        GameUserItemManager.Instance.RefreshItem(PurchasedItem.Item_Challenge, 2);
        EntryFee.PayTicket();
        if (hasLanded)
        {
            ChallengeRun.Begin();
        }

        foreach (int _ in (int[])[1, 2])
        {
            Kill();
            Assert.Equal(left, ChallengeManager.Tickets);
        }
    }

    /// <summary>Who isn't in the list yet comes after all that are.</summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(30, 0, 31)]
    [InlineData(30, 12, 30)]
    public void ARunBeginsInTheLastPlaceAndIsCounted(int players, int rank, int place)
    {
        RankManager ranks = RankManager.Singleton!;
        ranks.CurrChallengeUserCount = players;
        ranks.MyRank = rank;
        ChallengeManager.CurrChallengeScore = 700;

        ChallengeRun.Begin();
        ChallengeRun.Begin();

        Assert.Equal((place, 0, 0), (ChallengeManager.CurrChallengeRank, ChallengeManager.CurrChallengeScore, ChallengeManager.CurrChallengeProgress));
        Restart();
        Assert.Equal(2, GlobalVars.JoinChallengeTimes);
    }

    [Theory]
    [InlineData(200, 1, 0, 0)]
    [InlineData(201, 20, 1, 0)]
    [InlineData(201, 21, 0, 1)]
    [InlineData(201, 100, 0, 1)]
    [InlineData(201, 101, 0, 0)]
    public void AGoodRankInALargeRoomRatesThePlayer(int players, int rank, int amongTwenty, int amongHundred)
    {
        OwedReward.Rate(rank, players);
        Assert.Equal((amongTwenty, amongHundred), (User.HardScoresCountArray[(int)HardScores.Challenge20], User.HardScoresCountArray[(int)HardScores.Challenge100]));
        Assert.Equal(amongTwenty, User.PayScoresCountArray[(int)PayScores.Challenger]);
    }
}
