using Engine.Scenes;
using Game.App;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>The end that the reward windows share: what stands in their slots flies to where it is counted, and nobody waits at what is empty.</summary>
internal static class RewardShow
{
    /// <summary>What of a long stream has not left by then leaves at once.</summary>
    private const double MostSeconds = 1;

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
    public static void Fly(IReadOnlyList<GoodsSlot> slots, Action? next, object owner, double secondsWithoutItem = MostSeconds)
    {
        (RewardValue Goods, GoodsSlot Slot)[] shown = [.. slots.Select(slot => (slot.Goods!, slot))];
        Hold(window: null, shown.Select(entry => entry.Goods));
        Fly(shown, next, owner, secondsWithoutItem);
    }

    /// <param name="next">Runs once, when the goods have left, and bag and counters catch them by themselves; never after the owner's delays were dropped.</param>
    /// <param name="secondsWithoutItem">Until then, if there are only coins and pet points.</param>
    public static void Fly(IEnumerable<(RewardValue Goods, GoodsSlot Slot)> shown, Action? next, object owner, double secondsWithoutItem = MostSeconds)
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

        double end = Timer.GetGameTimeSinceStartUp() + (hasItem ? MostSeconds : secondsWithoutItem);
        Timer.AddDelayFunc(() => Timer.GetGameTimeSinceStartUp() >= end || (hasItem && hud is not { IsLeaving: true }), Go, owner);

        void Go()
        {
            hud?.SetOut();
            next();
        }
    }

    /// <summary>
    /// Leads on from an emptied window to another one. Where that would lie over the bag, it waits until all is caught or the
    /// player presses anything, and only the boards of the emptied one go before.
    /// </summary>
    /// <param name="next">Is dropped with the window's delays.</param>
    /// <param name="hurries">The player waits for a result, so the bag goes as soon as it has caught everything.</param>
    public static void LeadOn(UIWindow window, Action next, bool hurries = false)
    {
        if (Only<HudManager>.Instance is { IsBagInTheWay: true } hud)
        {
            if (hurries)
            {
                hud.HurryBag();
            }

            window.HideBoards();
            Scene scene = window.UIObject.Scene;
            long emptied = scene.Clock.Tick;
            Timer.AddDelayFunc(() => !hud.IsBagInTheWay || scene.Touches.StillSince > emptied, next, window);
        }
        else
        {
            next();
        }
    }
}
