using Game.Shop;

namespace Game.Events;

/// <summary>A sector of the wheel.</summary>
/// <param name="rewards">None for another draw. The first entry is what the sector shows.</param>
/// <param name="goldWeight">Holds in place of the weight for a player who has paid.</param>
public sealed record ActivityLuckyDrawReward(int weight, GameRewards? rewards, int goldWeight, int sellPrice, bool isGoldBoard)
{
    public bool isDrawAgain => rewards is null;

    /// <summary>On the wheel another draw is a ticket.</summary>
    public GameRewards Prize => rewards ?? new GameRewards(RewardValue.Item(PurchasedItem.ItemDrawChance));
}
