namespace Game.Shop;

/// <summary>Coins and items for the price of a product: a row of the table "ItemPacks".</summary>
/// <param name="Price">In US dollars.</param>
public sealed record GameItemPack(int PayIndex, float Price, int Coin, GameRewards items);
