namespace Game.Shop;

/// <summary>
/// Everything that a player can own in numbers. The values index the stored counts and the table of
/// items; the names are also the names of their pictures and texts.
/// </summary>
public enum PurchasedItem
{
    ItemPreGame_PlusStep,
    ItemPreGame_AddEatColor,
    ItemPreGame_PlusTime,
    ItemPreGame_ExtraScore,
    ItemInGame_Resort,
    ItemInGame_Hammer,
    ItemInGame_ChocoStoper,
    ItemInGame_TimeStoper,
    ItemAfterGame_PlusStep,
    ItemAfterGame_PlusBombTime,
    Item_Hearts,
    Item_Challenge,
    ItemPreGame_AddBomb,
    ItemInGame_Exchange,
    ItemInGame_Rainbow,
    ItemPreGame_UnlockLevel,
    ItemAfterGame_PlusBombTimeAndStep,
    Item_PetPosition1,
    Item_PetPosition2,
    Item_GetPet,
    ItemInGame_BuyStep,
    Item_AddOneHeart,
    Item_PetUpdate,
    Item_OpenRiddle,
    Item_Egg,
    ItemAfterGame_PlusStep10,
    ItemAfterGame_PlusStep20,
    ItemPhoneFare,
    ItemDrawChance,
    Item_InfiniteHeart,
    None,
}
