/*
 * Checks the rules behind the offer after a lost stage, without starting a player: which form is
 * shown, what playing on costs, how large a discount is, and how close the loss was. The rules are
 * given their inputs directly, and draws use a seeded MyRandom, so a run can be repeated.
 */
using Foundation;
using Game.Config;
using Game.Offers;

namespace Player.Tests.Offers;

public sealed class OfferRulesTests
{
    private const int Price = 90;

    /// <summary>Gets the discount: rich enough for no pack, and the video for steps pauses.</summary>
    private static readonly OfferChoice Waiting = new() { Coins = 90, IsPackOnSale = true, IsGiftAdAvailable = true, AreDiscountsOpen = true };

    /// <summary>
    /// Each row changes a few facts of Waiting. One coin less, 89, brings the pack, unless the
    /// player has paid before or the pack is not on sale. TestAD brings the discount even while
    /// discounts are closed and a booster is owned, but not after the player has played on.
    /// </summary>
    public static TheoryData<OfferChoice, OfferForm> Choices => new()
    {
        { Waiting, OfferForm.Discount },
        { Waiting with { Coins = 89 }, OfferForm.Buy1 },
        { Waiting with { Coins = 89, IsVideoReady = true, HasPlayedOn = true }, OfferForm.Buy1 },
        { Waiting with { Coins = 89, HasPayment = true }, OfferForm.Discount },
        { Waiting with { Coins = 89, IsPackOnSale = false }, OfferForm.Discount },
        { Waiting with { Coins = 89, OwnsBooster = true }, OfferForm.Normal },
        { Waiting with { IsVideoReady = true }, OfferForm.Normal },
        { Waiting with { IsGiftAdAvailable = false }, OfferForm.Normal },
        { Waiting with { HasPlayedOn = true, TestAD = true }, OfferForm.Normal },
        { Waiting with { AreDiscountsOpen = false }, OfferForm.Normal },
        { Waiting with { AreDiscountsOpen = false, OwnsBooster = true, TestAD = true }, OfferForm.Discount },
    };

    [Theory]
    [MemberData(nameof(Choices))]
    public void TheFormFollowsFromHowThePlayerStands(OfferChoice choice, OfferForm form) => Assert.Equal(form, choice.Form);

    /// <summary>
    /// The price doubles by the third time and then stays. The step between keeps the proportion of
    /// 130 to 90: for a base of 120 that is 173.3, cut to 173.
    /// </summary>
    [Theory]
    [InlineData(90, 90, 130, 180)]
    [InlineData(120, 120, 173, 240)]
    public void PlayingOnGetsDearerTwice(int basePrice, int first, int second, int later) =>
        Assert.Equal([first, second, later, later], Enumerable.Range(0, 4).Select(times => PlayOnTerms.CalcItemPrice(basePrice, times)));

    /// <summary>
    /// The count starts at 0, so 0, 2 and 5 are the first, third and sixth; none follows up to the
    /// twentieth.
    /// </summary>
    [Fact]
    public void TheFirstTheThirdAndTheSixthHelpForAVideoAreFree() =>
        Assert.Equal([0, 2, 5], Enumerable.Range(0, 20).Where(Discounts.IsOnTheHouse));

    /// <summary>The shares are lots out of 99; all the others fall into the second range.</summary>
    [Theory]
    [InlineData(PayLevel.Payer, 29, 10, 20, 50, 69, 10, 19)]
    [InlineData(PayLevel.PayTrender, 30, 10, 80, 5, 14, 50, 59)]
    [InlineData(PayLevel.Payer, 90, 5, 90, 5, 14, 50, 59)]
    [InlineData(PayLevel.Miser, 100, 5, 90, 5, 14, 50, 59)]
    [InlineData(PayLevel.Normal, 200, 1, 90, 5, 14, 50, 59)]
    [InlineData(PayLevel.Normal, 99, 25, 74, 10, 44, 10, 44)]
    public void DiscountsComeInTheirRangesAndShares(PayLevel level, int coins, int free, int first, int least, int most, int otherLeast, int otherMost)
    {
        const int Rounds = 2000;
        var chance = new MyRandom(7);
        // With 99 * Rounds draws, a number of hits divided by Rounds is a share in lots of 99. For
        // the payer with 29 coins, 10 lots are free and 20 give 50 to 69, which leaves 69 lots for
        // 10 to 19.
        int[] drawn = [.. Enumerable.Range(0, 99 * Rounds).Select(_ => Discounts.CalcAdReduceCoins(Price, level, coins, chance))];
        // A full discount equals Price and lies outside both ranges, so it is appended. Union also
        // copes with the row whose two ranges are the same.
        Assert.Equal(Between(least, most).Union(Between(otherLeast, otherMost)).Append(Price).Order(), drawn.Distinct().Order());
        Assert.Equal(free, drawn.Count(discount => discount == Price) / (double)Rounds, 0.4);
        Assert.Equal(first, drawn.Count(discount => discount >= least && discount <= most) / (double)Rounds, 0.4);
    }

    /// <summary>
    /// The ranges above reach 59 or more, so at a price of 20 the discount has to be cut to the
    /// price.
    /// </summary>
    [Fact]
    public void NoDiscountIsMoreThanALowPrice()
    {
        var chance = new MyRandom(7);
        Assert.Equal(20, Enumerable.Range(0, 200).Max(_ => Discounts.CalcAdReduceCoins(20, PayLevel.Miser, 0, chance)));
    }

    [Theory]
    [InlineData(3, 0, 99, true)]
    [InlineData(0, 1, 99, true)]
    [InlineData(4, 0, 99, false)]
    [InlineData(1, 1, 99, false)]
    [InlineData(200, 200, 0, false)]
    public void OnlyOneGoalThatLacksThreeAtMostIsANearMiss(int missing, int otherMissing, int percent, bool near)
    {
        // The middle goal needs nothing and is left out, hence two goals. Parts of a percent are
        // cut: with one missing from each 200, 99.5 becomes 99.
        var shortfall = new Shortfall([new(default, "", 200, missing), new(default, "", 0, 0), new(default, "", 200, otherMissing)]);
        Assert.Equal((2, percent, near), (shortfall.Goals.Count, shortfall.Percent, shortfall.NearMiss is not null));
    }

    /// <summary>
    /// Each goal weighs the same: 100 percent and 33.3 percent average 66.7, cut to 66. Counting
    /// all pieces together would give 32 of 36, or 88.
    /// </summary>
    [Fact]
    public void ManyCloversDontOutweighTheNutsThatAreMissing() =>
        Assert.Equal(66, new Shortfall([new(default, "Clover", 30, 0), new(default, "Nut", 6, 4)]).Percent);

    private static IEnumerable<int> Between(int least, int most) => Enumerable.Range(least, most - least + 1);
}
