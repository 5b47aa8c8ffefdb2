using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>How the activities pay.</summary>
internal static class ActivityRewards
{
    /// <returns>What was paid.</returns>
    public static GameRewards Pay(GameRewards rewards, string activity)
    {
        Ledger.Grant(rewards, $"Activity:{activity}");
        return rewards;
    }

    /// <summary>The bundle with each gift bag's contents in the bag's place.</summary>
    public static GameRewards Unpack(GameRewards rewards) => new([.. rewards.Items.SelectMany(entry =>
        entry.Type == GameRewardType.Gift ? CapsConfig.GiftBags.Find(bag => bag.Id == entry.Value)?.Rewards.Items ?? [] : [entry])]);
}
