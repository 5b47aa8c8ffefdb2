namespace Game.Shop;

/// <summary>A row of "StoreSetting": the order of the coin packs for one kind of player.</summary>
/// <param name="type">Only rows of type 1 order the coin packs.</param>
/// <param name="condition">From and below which largest purchase it holds, in US dollars.</param>
/// <param name="displays">The numbers of the packs, from the top.</param>
/// <param name="special">The number of the pack that stands out; 0 for none.</param>
public sealed record StoreSettingItem(int id, int type, float[] condition, int[] displays, int special)
{
    public bool OrdersCoins => type == 1;

    public bool HoldsFor(float maxPurchase) => OrdersCoins && condition[0] <= maxPurchase && maxPurchase < condition[1];
}
