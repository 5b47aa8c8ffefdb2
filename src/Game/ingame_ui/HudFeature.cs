using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.IngameUi;

/// <summary>The counters over map and stage. They are made when the title is left.</summary>
internal sealed class HudFeature : Feature
{
    public override void AddTo(Dump dump)
    {
        dump.Add("hud", () => (HudManager.Instance?.ShownItems ?? HudItem.None).ToString());
        dump.Add("hudCounters", () => new JsonObject(Enum.GetValues<HudFlyEffect>()
            .Select(counter => KeyValuePair.Create<string, JsonNode?>(counter.ToString(), HudManager.Instance?.Shown(counter)))));
        dump.Add("hudFlights", () => new JsonArray([.. (HudManager.Instance?.Flights ?? []).Select(flight => (JsonNode)flight)]));
    }
}
