using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>What a level or a draw costs this player now: pet points, and a coin for each of them that is missing.</summary>
public readonly record struct PetPrice(int basePoint, int Balance)
{
    public const string Reason = "Pet";

    public int needGold => Math.Max(0, basePoint - Balance);

    /// <summary>The whole price when the points are there, else those that are missing.</summary>
    public int needPoint => needGold > 0 ? needGold : basePoint;

    /// <summary>The share of the price that is missing, rounded up to a quarter.</summary>
    public float GetLevelUpRate() => Balance <= Quarters(1) ? 1 : Balance <= Quarters(2) ? 0.75f : Balance <= Quarters(3) ? 0.5f : Balance < basePoint ? 0.25f : 0;

    public static PetPrice Of(int points) => new(points, LocalUser.Current.PetPoint);

    public int Quarters(int count) => basePoint * count / 4;

    /// <param name="item">What the analytics call the purchase, if it takes coins.</param>
    /// <returns>False when the coins are too few; then nothing has changed.</returns>
    internal bool Pay(PurchasedItem item)
    {
        if (needGold > 0)
        {
            if (!Ledger.Spend(RewardValue.Coins(needGold), Reason))
            {
                return false;
            }

            Analytics.ItemPurchase($"{item}", 1, needGold);
        }

        int points = basePoint - needGold;
        return points == 0 || Ledger.Spend(RewardValue.PetPoints(points), Reason);
    }
}
