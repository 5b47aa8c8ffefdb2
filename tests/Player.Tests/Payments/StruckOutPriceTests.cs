using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Player.Tests.Payments;

/// <summary>A rule for our own tables alone: operators may make an item cheaper without naming new prices for all packs.</summary>
public sealed class StruckOutPriceTests : PlayerTest
{
    [Fact]
    public void WhoBuysTheGoodsSinglyPaysNoLessThanWhatIsStruckOut()
    {
        Start();
        var catalogue = new PaymentCatalogue();
        ProductRange.InitPayment(catalogue, "GooglePlay", SkinName.Tinselbay);
        PaymentSubItem smallest = catalogue.GetShopStoreCoinsPackage().MinBy(static coins => coins.Price)!;
        IEnumerable<(string Name, GameRewards Goods, float StruckOut)> sold =
        [
            .. CapsConfig.GiftBags.Where(static pack => pack.ShowInStore && !GiftPacks.CostsCoins(pack)).Select(static pack => (pack.Name, pack.Rewards, pack.Price)),
            .. OfferList.Parse(OfferList.Local, Assert.Fail)!.Where(static offer => !offer.IsByVideo).Select(static offer => (offer.GiftName, offer.Rewards, offer.OriginalPrice)),
        ];

        Assert.NotEmpty(CapsConfig.GiftBags);
        Assert.All(sold, pack => Assert.True(Worth(pack.Goods) >= pack.StruckOut * smallest.GiveCoins / smallest.Price, $"{pack.Name} isn't worth {pack.StruckOut}"));
    }

    private static double Worth(GameRewards goods)
    {
        var all = new RewardCollection();
        goods.Items.ForEach(all.Add);
        return all.Worth;
    }
}
