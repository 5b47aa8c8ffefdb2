using Engine.Scenes;
using Engine.Ui;

namespace Game.Shop;

/// <summary>Shows one entry of a bundle on the part "Goods" or "RewardCell": its picture, its amount and how long it lasts.</summary>
public sealed class GoodsSlot : Component
{
    private const int MinutesOfHour = 60;

    public Sprite? Icon { get; set; }

    public Label? Amount { get; set; }

    /// <summary>Is hidden for what lasts for ever.</summary>
    public Label? Time { get; set; }

    /// <summary>What it was last told to show.</summary>
    public RewardValue? Goods { get; private set; }

    /// <summary>A period of free use is shown as one, with all the time that it grants.</summary>
    /// <param name="heartsInMinutes">As in <see cref="Ledger.Grant(GameRewards, string, bool)"/>.</param>
    public void Show(RewardValue goods, bool heartsInMinutes = false)
    {
        (int count, long minutes) = goods switch
        {
            { Type: not GameRewardType.Item } or { TimeLimit: <= 0 } => (goods.Value, 0),
            { ItemId: PurchasedItem.ItemPreGame_AddEatColor } => (1, goods.TimeLimit),
            { ItemId: PurchasedItem.Item_InfiniteHeart } => (1, heartsInMinutes ? goods.TimeLimit : (long)goods.Value * goods.TimeLimit * MinutesOfHour),
            _ => (goods.Value, (long)goods.TimeLimit * MinutesOfHour),
        };
        Goods = goods;
        Icon?.Picture = goods.Picture;
        Amount?.Write($"x{count}");
        Time?.Node.Active = minutes > 0;
        if (minutes % MinutesOfHour == 0)
        {
            Time?.SetKey("GoodsHours", minutes / MinutesOfHour);
        }
        else
        {
            Time?.SetKey("GoodsMinutes", minutes);
        }
    }
}
