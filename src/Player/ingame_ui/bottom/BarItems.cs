using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The items that are used on the board, and from when on.</summary>
public static class BarItems
{
    /// <summary>From the left.</summary>
    public static IReadOnlyList<PurchasedItem> All { get; } =
        [PurchasedItem.ItemInGame_Hammer, PurchasedItem.ItemInGame_Resort, PurchasedItem.ItemInGame_Rainbow, PurchasedItem.ItemInGame_Exchange];

    /// <summary>The challenge is open late enough for all of them.</summary>
    public static bool IsOpen(PurchasedItem item) =>
        GlobalVars.CurAppFlow == TAppFlow.GameMode_Challenge || GlobalVars.DeveloperMode || IsItemUnlocked(item);

    public static bool IsItemUnlocked(PurchasedItem item) => LocalUser.Current.FinishedStageCount >= CapsConfig.GameItems[(int)item].UnLockStage;
}
