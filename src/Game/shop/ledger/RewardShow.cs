using Engine.Scenes;
using Game.App;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>The end that the reward windows share: what stands in their slots flies to where it is counted.</summary>
internal static class RewardShow
{
    /// <summary>Seconds after which nobody waits for a flight any more.</summary>
    private const double Patience = 5;

    /// <summary>Keeps coins and pet points off their counters while the window shows them; without one, for the flight that follows.</summary>
    public static void Hold(UIWindow? window, IEnumerable<RewardValue> shown)
    {
        foreach (RewardValue goods in shown)
        {
            if (HudCounters.Of(goods) is { } counter)
            {
                Only<HudManager>.Instance?.Hold(counter, goods.Value, window);
            }
        }
    }

    /// <summary>Flies what the slots show and what was booked in this tick; the counters follow what lands.</summary>
    /// <param name="done">Runs once, when all has arrived, unless the owner's delays are dropped before.</param>
    public static void Fly(IReadOnlyList<GoodsSlot> slots, Action? done, object owner)
    {
        (RewardValue Goods, GoodsSlot Slot)[] shown = [.. slots.Select(slot => (slot.Goods!, slot))];
        Hold(window: null, shown.Select(entry => entry.Goods));
        Fly(shown, afterItems: 0, withoutItems: 1, () => done?.Invoke(), owner);
    }

    /// <summary>Runs <paramref name="done"/> once, also if no flight reports back; never after the owner's delays were dropped.</summary>
    /// <param name="afterItems">Seconds from the arrival of the items.</param>
    /// <param name="withoutItems">Seconds from now, if there are none.</param>
    public static void Fly(IEnumerable<(RewardValue Goods, GoodsSlot Slot)> shown, double afterItems, double withoutItems, Action done, object owner)
    {
        var items = new List<(RewardValue Goods, Node From)>();
        foreach ((RewardValue goods, GoodsSlot slot) in shown)
        {
            Node from = slot.Icon?.Node ?? slot.Node;
            if (HudCounters.Of(goods) is { } counter)
            {
                Only<HudManager>.Instance?.PlayFlyEffect(counter, from, goods.Value);
            }
            else if (goods.Type == GameRewardType.Item)
            {
                items.Add((goods, from));
            }

            slot.Leave();
        }

        double end = Timer.GetGameTimeSinceStartUp() + withoutItems;
        if (items.Count > 0 && Only<HudManager>.Instance is { } hud)
        {
            end = Timer.GetGameTimeSinceStartUp() + Patience;
            hud.PlayFlyItems(
                items.ConvertAll(item => item.Goods.ItemId),
                items.ConvertAll(item => item.From),
                items.ConvertAll(item => item.Goods.Value),
                () => end = Timer.GetGameTimeSinceStartUp() + afterItems);
        }

        Timer.AddDelayFunc(() => Timer.GetGameTimeSinceStartUp() >= end, done, owner);
    }
}
