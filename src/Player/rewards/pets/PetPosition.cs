using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The second and the third slot of the challenge, for coins or for as many pet points.</summary>
/// <param name="Item">What the slot is sold as.</param>
internal readonly record struct PetPosition(PurchasedItem Item)
{
    public const string Reason = "PetPos";

    public int Price => CapsConfig.GetItemPrice(Item);

    /// <summary>None for a slot that the player has, or that was never for sale.</summary>
    /// <param name="index">The first slot is 0.</param>
    public static PetPosition? ForSale(int index) => index switch
    {
        _ when index < LocalUser.Current.ChallengeTakePetCount => null,
        1 => new PetPosition(PurchasedItem.Item_PetPosition1),
        2 => new PetPosition(PurchasedItem.Item_PetPosition2),
        _ => null,
    };

    /// <returns>False when the player hasn't enough.</returns>
    public bool BuyWithCoins()
    {
        if (!Buy(RewardValue.Coins(Price)))
        {
            return false;
        }

        Analytics.ItemPurchase($"{Item}", 1, Price);
        Analytics.ItemUse($"{Item}", 1);
        return true;
    }

    /// <inheritdoc cref="BuyWithCoins"/>
    public bool BuyWithPoints() => Buy(RewardValue.PetPoints(Price));

    private static bool Buy(RewardValue price)
    {
        if (!Ledger.Spend(price, Reason))
        {
            return false;
        }

        PetManager.UnlockPetPosition();
        CloudLoginManager.Instance?.UploadUserData();
        return true;
    }
}
