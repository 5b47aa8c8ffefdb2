/*
 * Checks which customers an offer matches. One customer is fixed, and each row changes a single
 * condition of an offer read from JSON by OfferList.Parse, with a value that just holds and one
 * that just fails.
 */
using Game.Rewards;

namespace Player.Tests.GiftOffers;

public sealed class ConditionTests : PlayerTest
{
    /// <summary>On a Sunday.</summary>
    private static readonly Customer Somebody = new()
    {
        Today = new DateTime(2026, 5, 3),
        DaysRegistered = 4,
        Stage = 20,
        Coins = 100,
        Hearts = 2,
        Spent = 5,
        Purchases = 3,
        DaysSincePurchase = 6,
        StagesSincePurchase = 7,
        LossesInARow = 3,
        DaysSinceNewStage = 2,
        StartsToday = 1,
    };

    [Theory]
    [InlineData("RegDay", "4", "5")]
    [InlineData("StageFrom", "19", "20")]
    [InlineData("StageTo", "21", "20")]
    [InlineData("GoldFrom", "99", "100")]
    [InlineData("GoldTo", "101", "100")]
    [InlineData("PayFrom", "4.99", "5")]
    [InlineData("PayTo", "5.01", "5")]
    [InlineData("PayCount", "2", "3")]
    [InlineData("PayCount", "-1", "0")]
    [InlineData("NoPayDay", "5", "6")]
    [InlineData("NoPaySpace", "6", "7")]
    [InlineData("FailCount", "3", "4")]
    [InlineData("HeartCount", "2", "1")]
    [InlineData("StopDay", "1", "2")]
    [InlineData("Week", "1", "7")]
    [InlineData("LoginCount", "1", "2")]
    [InlineData("SpecialDate", "\"2026-05-03T23:00:00\"", "\"2026-05-04\"")]
    [InlineData("SpecialDate", "\"2026-05-02\"", "\"2026-05-01T23:00:00\"")]
    [InlineData("SpecialDate", "\"2000-12-31\"", "\"2001-01-01\"")]
    public void EachConditionHoldsJustInsideAndNotJustOutside(string key, string inside, string outside)
    {
        Assert.True(Somebody.Matches(Offer(inside)));
        Assert.False(Somebody.Matches(Offer(outside)));
        // With anyDate only the date is passed over; the other conditions still refuse.
        Assert.Equal(key == "SpecialDate", Somebody.Matches(Offer(outside), anyDate: true));

        // The key under test comes last because PayCount and HeartCount then occur twice, and the
        // later value has to win over the -1 that switches them off.
        CloudGiftBag Offer(string value) => Read($"\"PayCount\":-1,\"HeartCount\":-1,\"Duration\":48,\"{key}\":{value}");
    }

    [Fact]
    public void AnOfferWithoutConditionsIsForWhoHasNeverPaidAndHasNoHeart()
    {
        CloudGiftBag offer = Read("\"Id\":1");

        // Purchases is still 3 here, so it is Spent that decides who has never paid.
        Assert.True((Somebody with { Spent = 0, Hearts = 0 }).Matches(offer));
        Assert.False((Somebody with { Spent = 0, Hearts = 1 }).Matches(offer));
        Assert.False((Somebody with { Hearts = 0 }).Matches(offer));
    }

    /// <summary>
    /// StageFrom is a strict limit, so 13 lets an offer begin at stage 14.
    /// </summary>
    [Fact]
    public void NoBuiltInOfferComesBeforeStage14() => Assert.All(OfferList.Parse(OfferList.Local, Assert.Fail)!, offer => Assert.True(offer.StageFrom >= 13));

    private static CloudGiftBag Read(string keys) => Assert.Single(OfferList.Parse($"[{{\"Content\":\"gold:1\",{keys}}}]", Assert.Fail)!);
}
