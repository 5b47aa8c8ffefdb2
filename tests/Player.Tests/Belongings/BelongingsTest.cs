using Game.Shop;

namespace Player.Tests.Belongings;

/// <summary>A player who has won the first stage, and short ways to what they own.</summary>
public abstract class BelongingsTest : PlayerTest
{
    protected const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;
    protected const PurchasedItem ColourBomb = PurchasedItem.ItemPreGame_AddEatColor;

    protected BelongingsTest() => Start(("StageAvailableCount", 2));

    protected static GameUserItemManager Items => GameUserItemManager.Instance;

    protected static void LoseHearts(int count)
    {
        for (int i = 0; i < count; i++)
        {
            HeartManager.UseHeart();
        }
    }
}
