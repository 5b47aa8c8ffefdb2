namespace Game.Shop;

/// <summary>What follows from an item's id: its kind, its texts and picture, and its name in the analytics.</summary>
public static class ItemNames
{
    /// <summary>False for <see cref="PurchasedItem.None"/> and for numbers that name nothing.</summary>
    public static bool IsItem(this PurchasedItem item) => item is >= 0 and < PurchasedItem.None;

    /// <summary>It is one of the boosters in the bar below the board.</summary>
    public static bool IsUsedOnBoard(this PurchasedItem item) =>
        item is (>= PurchasedItem.ItemInGame_Resort and <= PurchasedItem.ItemInGame_TimeStoper) or PurchasedItem.ItemInGame_Exchange or PurchasedItem.ItemInGame_Rainbow;

    public static string NameKey(this PurchasedItem item) => $"ItemName{(int)item}";

    /// <summary>The heart pack shows as many hearts as this player has room for.</summary>
    public static string Picture(this PurchasedItem item) =>
        item == PurchasedItem.Item_Hearts && HeartManager.MaxHeartCount > HeartManager.StartHearts ? "Item_Hearts_6" : item.ToString();

    /// <summary>The line that says what it is for.</summary>
    public static string IntroKey(this PurchasedItem item) => $"Intro_{item}";

    /// <summary>The reports on the server know these spellings. Most items have no name there.</summary>
    internal static string AnalyticsName(this PurchasedItem item) => item switch
    {
        PurchasedItem.ItemPreGame_PlusStep => "ItemPreGameStep",
        PurchasedItem.ItemPreGame_AddEatColor => "ItemPreGameRainBow",
        PurchasedItem.ItemInGame_Resort => "ItemInGameResort",
        PurchasedItem.ItemInGame_Hammer => "ItemInGameHammer",
        PurchasedItem.Item_Hearts => "ItmeFullHeart",
        PurchasedItem.Item_Challenge => "ItemChallenge",
        PurchasedItem.ItemPreGame_AddBomb => "ItemPreGameBomb",
        PurchasedItem.ItemInGame_Exchange => "ItemInGameExchange",
        PurchasedItem.ItemInGame_Rainbow => "ItemInGameRainbow",
        PurchasedItem.ItemInGame_BuyStep => "ItemInGameBuyStep",
        PurchasedItem.Item_AddOneHeart => "ItmeOneHeart",
        PurchasedItem.ItemDrawChance => "ItemDrawChance",
        PurchasedItem.Item_InfiniteHeart => "ItemInfiniteHeart",
        _ => "",
    };
}
