using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Rewards;
using Game.Shop;

namespace Player.Tests.Belongings;

public sealed class SaleTests : BelongingsTest
{
    [Fact]
    public void ThreeOfAnItemCostLessThanThreeTimesOneAndNothingIsSoldOnCredit()
    {
        CapsConfig.SetItemPrice(Hammer, 30);
        Give("gold:105");
        Assert.Equal(76, ItemSale.PriceOf(Hammer, 3));
        Assert.Equal((true, false, false), (ItemSale.Buy(Hammer, 3), ItemSale.Buy(Hammer, 1), ItemSale.Buy(Hammer, 3)));
        Assert.Equal((29, 3), (Coins, Hammers));
    }

    [Theory]
    [InlineData(3, TAppFlow.GameMode_Normal, "")]
    [InlineData(4, TAppFlow.GameMode_Normal, "Hammer")]
    [InlineData(14, TAppFlow.GameMode_Normal, "Hammer Resort Exchange")]
    [InlineData(3, TAppFlow.GameMode_Challenge, "Hammer Resort Rainbow Exchange")]
    public void TheItemsOfTheBarOpenWithProgressAndAllOfThemInTheChallenge(int finished, TAppFlow flow, string open)
    {
        User.FinishedStageCount = finished;
        GlobalVars.CurAppFlow = flow;
        Assert.Equal(open, string.Join(' ', BarItems.All.Where(BarItems.IsOpen).Select(item => $"{item}".Split('_')[1])));
    }

    [Theory]
    [InlineData(PurchasedItem.ItemInGame_Rainbow, 18)]
    [InlineData(PurchasedItem.ItemPreGame_AddBomb, 13)]
    [InlineData(PurchasedItem.Item_Challenge, 20)]
    [InlineData(PurchasedItem.ItemDrawChance, 25)]
    public void AnItemSaysFromWhichLevelOnItCanBeUsedUntilThatIsReached(PurchasedItem item, int wins)
    {
        User.FinishedStageCount = wins - 1;
        User.StageAvailableCount = wins;
        Assert.Equal((wins + 1, null), (ItemOpening.LevelOf(item), ItemOpening.LevelOf(PurchasedItem.Item_Hearts)));

        User.FinishedStageCount = wins;
        User.StageAvailableCount = wins + 1;
        Assert.Null(ItemOpening.LevelOf(item));
    }

    [Fact]
    public void TheChallengeSellsItsSlotsInTheirOrderForCoinsOrAsManyPoints()
    {
        Assert.Null(PetPosition.ForSale(0));
        PetPosition second = PetPosition.ForSale(1)!.Value;
        Give($"gold:{second.Price - 1},petpoint:{second.Price}");
        Assert.Equal((false, true), (second.BuyWithCoins(), second.BuyWithPoints()));
        Assert.Equal((2, second.Price - 1, 0), (User.ChallengeTakePetCount, Coins, User.PetPoint));

        Assert.Null(PetPosition.ForSale(1));
        PetPosition third = PetPosition.ForSale(2)!.Value;
        Give($"gold:{third.Price}");
        Assert.True(third.BuyWithCoins());
        Assert.Null(PetPosition.ForSale(2));
    }
}
