using Engine.Scenes;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Game.Events;

/// <summary>How the activities pay.</summary>
internal static class ActivityRewards
{
    /// <summary>Books the bundle and flies it, each entry from its place or else from the last.</summary>
    public static void Pay(GameRewards rewards, string activity, IReadOnlyList<Node> places, Action? landed)
    {
        if (HudManager.Instance is not { } hud)
        {
            Ledger.Grant(rewards, $"Activity:{activity}");
            landed?.Invoke();
            return;
        }

        hud.SubmitRewards("Activity", activity);
        hud.PlayFlyRewards(rewards, [.. rewards.Items.Select((_, i) => places[Math.Min(i, places.Count - 1)])], landed);
    }

    /// <summary>The bundle with each gift bag's contents in the bag's place.</summary>
    public static GameRewards Unpack(GameRewards rewards) => new([.. rewards.Items.SelectMany(entry =>
        entry.Type == GameRewardType.Gift ? CapsConfig.GiftBags.Find(bag => bag.Id == entry.Value)?.Rewards.Items ?? [] : [entry])]);
}
