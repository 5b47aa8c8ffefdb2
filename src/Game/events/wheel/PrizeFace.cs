using Engine.Scenes;
using Engine.Ui;
using Game.Shop;

namespace Game.Events;

/// <summary>A sector's prize, small on the wheel or large when it is won.</summary>
public sealed class PrizeFace : Component
{
    public Sprite? Icon { get; set; }

    public Label? Count { get; set; }

    /// <summary>Only the large one has it, and that one writes a time as a clock does.</summary>
    public Label? ItemName { get; set; }

    public Sprite? LimitTime { get; set; }

    public static string PictureOf(RewardValue prize) => prize switch
    {
        { Type: GameRewardType.Gift } => "GiftBox",
        { ItemId: PurchasedItem.ItemPreGame_AddEatColor, TimeLimit: > 0 } => "ItemPreGame_AddEatColor_1",
        _ => prize.Picture,
    };

    public void Show(ActivityLuckyDrawReward sector, int multiple = 1)
    {
        RewardValue prize = sector.Prize.Items[0];
        Icon?.Picture = PictureOf(prize);
        ItemName?.Key = sector.isDrawAgain ? "WheelAgain" : NameOf(prize);
        LimitTime?.Node.Active = prize is { TimeLimit: > 0, IsPeriod: false };
        Count?.Node.Active = !sector.isDrawAgain && prize.Type != GameRewardType.Gift;
        if (prize.Minutes <= 0)
        {
            Count?.Write($"x{prize.Value * multiple}");
        }
        else if (ItemName is null)
        {
            GoodsSlot.WriteTime(Count, prize);
        }
        else
        {
            (long hours, long minutes) = Math.DivRem(prize.Minutes, TimeSpan.MinutesPerHour);
            Count?.Text = $"{hours}:{minutes:D2}";
        }
    }

    private static string NameOf(RewardValue prize) => prize switch
    {
        { Type: GameRewardType.Gold } => "GoldStore",
        { Type: GameRewardType.PetPoint } => "PetPoint",
        { ItemId: PurchasedItem.ItemPreGame_AddEatColor, TimeLimit: > 0 } => "WheelUnlimitedRainbow",
        { ItemId: PurchasedItem.Item_InfiniteHeart } => "WheelUnlimitedHeart",
        { Type: GameRewardType.Item } => prize.ItemId.NameKey(),
        _ => "WheelGift",
    };
}
