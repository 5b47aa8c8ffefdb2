using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Player.Tests;

public sealed class SaleTests : IDisposable
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    private readonly Life _life = new();

    public SaleTests() => _life.Come();

    private static LocalUser User => LocalUser.Current;

    public void Dispose() => _life.Dispose();

    [Fact]
    public void Three_of_an_item_cost_less_than_three_times_one_and_nothing_is_sold_on_credit()
    {
        Ledger.Grant(RewardValue.Coins(105), "Test");
        Assert.Equal((30, 76), (ItemSale.PriceOf(Hammer, 1), ItemSale.PriceOf(Hammer, 3)));
        Assert.Equal((true, false, false), (ItemSale.Buy(Hammer, 3), ItemSale.Buy(Hammer, 1), ItemSale.Buy(Hammer, 3)));
        Assert.Equal((29, 3), (User.Coins, GameUserItemManager.Instance!.GetItemCount(Hammer)));
    }

    [Fact]
    public void The_challenge_sells_its_slots_in_their_order_for_coins_or_as_many_points()
    {
        Assert.Null(PetPosition.ForSale(0));
        PetPosition second = PetPosition.ForSale(1)!.Value;
        Ledger.Grant(RewardValue.Coins(second.Price - 1), "Test");
        Ledger.Grant(RewardValue.PetPoints(second.Price), "Test");
        Assert.Equal((false, true), (second.BuyWithCoins(), second.BuyWithPoints()));
        Assert.Equal((2, second.Price - 1, 0), (User.ChallengeTakePetCount, User.Coins, User.PetPoint));

        Assert.Null(PetPosition.ForSale(1));
        PetPosition third = PetPosition.ForSale(2)!.Value;
        Ledger.Grant(RewardValue.Coins(third.Price), "Test");
        Assert.True(third.BuyWithCoins());
        Assert.Null(PetPosition.ForSale(2));
    }
}
