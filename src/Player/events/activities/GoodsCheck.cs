using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>What the build demands of a bundle in a table of the activities or the time stages.</summary>
internal static class GoodsCheck
{
    public static void Goods(this ConfigCheck check, string file, GameRewards rewards)
    {
        check.That(rewards.Items.Count > 0, $"{file}: a row gives nothing");
        foreach (RewardValue goods in rewards.Items)
        {
            check.That(goods.Value > 0 && goods.Picture.Length > 0, $"{file}: {goods} is nothing that it can give");
        }
    }
}
