using Game.Config;
using Game.IngameUi;
using Game.Map;

namespace Game.Shop;

/// <summary>Boosters are sold and won long before they can be used.</summary>
public static class ItemOpening
{
    /// <summary>The level from which a booster can be used; none if it can be now, and for all other items.</summary>
    public static int? LevelOf(PurchasedItem item) => BarItems.All.Contains(item)
        ? BarItems.IsOpen(item) ? null : CapsConfig.GameItems[(int)item].UnLockStage + 1
        : BoosterChoice.Items.Index().Where(slot => slot.Item == item).Select(static slot => BoosterChoice.OpensAt(slot.Index)).FirstOrDefault();
}
