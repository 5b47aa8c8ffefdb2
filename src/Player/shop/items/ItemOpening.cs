using Game.Config;
using Game.IngameUi;
using Game.Map;

namespace Game.Shop;

/// <summary>Boosters and tickets are sold and won long before they can be used.</summary>
public static class ItemOpening
{
    /// <summary>The level from which an item can be used; none if it can be now.</summary>
    public static int? LevelOf(PurchasedItem item) => item switch
    {
        PurchasedItem.Item_Challenge => IfAhead(CapsConfig.Instance.OpenChallengeStageNum),
        PurchasedItem.ItemDrawChance => IfAhead(CustomConfig.OpenLuckyDrawStage + 1),
        _ when BarItems.All.Contains(item) => BarItems.IsOpen(item) ? null : CapsConfig.GameItems[(int)item].UnLockStage + 1,
        _ => BoosterChoice.Items.Index().Where(slot => slot.Item == item).Select(static slot => BoosterChoice.OpensAt(slot.Index)).FirstOrDefault(),
    };

    private static int? IfAhead(int level) => LocalUser.Current.StageAvailableCount < level ? level : null;
}
