/*
 * Joins the claiming of activity rewards to their flight on the HUD. Each extension claims first
 * and passes the result to Fly, which starts the flight and reports whether anything was paid.
 */
using Engine.Scenes;
using Game.Events;
using Game.IngameUi;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>Claims what an activity pays and flies it, each entry from its place or else from the last.</summary>
internal static class ActivityFlights
{
    extension(LevelActivity activity)
    {
        public bool GetLevelReward(int day, Node trans, Action? cb) => Fly(activity.GetLevelReward(day), [trans], cb);
    }

    extension(DailyActivity activity)
    {
        public bool GetDailyActivityReward(IReadOnlyList<Node> trans, Action? endCb) => Fly(activity.GetDailyActivityReward(), trans, endCb);
    }

    extension(LuckyDrawActivity activity)
    {
        public bool GetLuckyDrawGift(int index, IReadOnlyList<Node> trans, Action? endCb) => Fly(activity.GetLuckyDrawGift(index), trans, endCb);
    }

    /// <summary>
    /// With three items and two places the indexes are 0, 1 and 1. Items need at least one place.
    /// When paid is null, landed isn't called.
    /// </summary>
    private static bool Fly(GameRewards? paid, IReadOnlyList<Node> places, Action? landed)
    {
        if (paid is not null)
        {
            HudManager.Instance.PlayFlyRewards(paid, [.. paid.Items.Select((_, i) => places[Math.Min(i, places.Count - 1)])], landed);
        }

        return paid is not null;
    }
}
