using Engine.Scenes;
using Game.App;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>The end that the reward windows share: what stands in their slots flies to where it is counted, and nobody is kept longer than that takes.</summary>
internal static class RewardShow
{
    /// <summary>What of a long stream has not left by then leaves at once.</summary>
    private const double MostSeconds = 0.7;
    private const double SecondsWithoutItem = 1;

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
    /// <inheritdoc cref="Fly(IEnumerable{ValueTuple{RewardValue, GoodsSlot}}, Action, object, double)"/>
    public static void Fly(IReadOnlyList<GoodsSlot> slots, Action? next, object owner, double secondsWithoutItem = SecondsWithoutItem)
    {
        (RewardValue Goods, GoodsSlot Slot)[] shown = [.. slots.Select(slot => (slot.Goods!, slot))];
        Hold(window: null, shown.Select(entry => entry.Goods));
        Fly(shown, next, owner, secondsWithoutItem);
    }

    /// <param name="next">Runs once, when the goods have left, and bag and counters catch them by themselves; never after the owner's delays were dropped.</param>
    /// <param name="secondsWithoutItem">Until then, if there are only coins and pet points.</param>
    public static void Fly(IEnumerable<(RewardValue Goods, GoodsSlot Slot)> shown, Action? next, object owner, double secondsWithoutItem = SecondsWithoutItem)
    {
        HudManager? hud = Only<HudManager>.Instance;
        var items = new List<(RewardValue Goods, Node From)>();
        foreach ((RewardValue goods, GoodsSlot slot) in shown)
        {
            Node from = slot.Icon?.Node ?? slot.Node;
            if (HudCounters.Of(goods) is { } counter)
            {
                hud?.PlayFlyEffect(counter, from, goods.Value);
            }
            else if (goods.Type == GameRewardType.Item)
            {
                items.Add((goods, from));
            }

            slot.Leave();
        }

        bool hasItem = items.Count > 0;
        if (hasItem)
        {
            hud?.PlayFlyItems(items.ConvertAll(item => item.Goods.ItemId), items.ConvertAll(item => item.From), items.ConvertAll(item => item.Goods.Value), endCb: null);
        }

        if (next is null)
        {
            return;
        }

        double start = Timer.GetGameTimeSinceStartUp();
        Timer.AddDelayFunc(() => hud is not { IsLeaving: true } || Timer.GetGameTimeSinceStartUp() >= start + MostSeconds, Go, owner);

        void Go()
        {
            hud?.SetOut();
            double end = hasItem ? start : start + secondsWithoutItem;
            Timer.AddDelayFunc(Math.Max(0, end - Timer.GetGameTimeSinceStartUp()), next, owner);
        }
    }

    /// <summary>
    /// Leads on from an emptied window to what else there is to see. Nothing new comes under goods that still fly: that waits
    /// until all are caught, or the player presses anything.
    /// </summary>
    /// <param name="next">Is dropped with the owner's delays.</param>
    public static void WhenCaught(Action next, UIWindow owner)
    {
        if (Only<HudManager>.Instance is not { IsInTheWay: true } hud)
        {
            next();
            return;
        }

        hud.Hurry();
        Scene scene = owner.UIObject.Scene;
        long emptied = scene.Clock.Tick;
        Timer.AddDelayFunc(() => !hud.IsInTheWay || scene.Touches.StillSince > emptied, next, owner);
    }
}
