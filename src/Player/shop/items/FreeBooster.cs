using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>A booster that was given for the next stage. It stays in the save until a stage has taken it.</summary>
public static class FreeBooster
{
    /// <summary>Those that can be taken into a stage.</summary>
    public static IReadOnlyList<PurchasedItem> Kinds { get; } =
        [PurchasedItem.ItemPreGame_PlusStep, PurchasedItem.ItemPreGame_AddEatColor, PurchasedItem.ItemPreGame_AddBomb];
}
