using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.IngameUi;

/// <summary>What scripts can read of the HUD. It is made when the title is left.</summary>
internal sealed class HudFeature : Feature
{
    public override string? Moving => Only<HudManager>.Instance is { IsBusy: true } ? "the HUD" : null;

    public override void AddTo(Dump dump)
    {
        dump.Add("hud", () => (Only<HudManager>.Instance?.ShownItems ?? HudItem.None).ToString());
        Add("hudGroups", static hud => Each<HudItem>(group => hud.Groups.Shows(group), except: HudItem.None));
        Add("hudCounters", static hud => Each<HudFlyEffect>(counter => hud.Shown(counter)));
        Add("hudFlights", static hud => List(hud.Flights));
        Add("hudBoards", static hud => new JsonObject(hud.Boards.All.Select(board => Entry(board.Node.Name, board.IsOpen && board.Node.ActiveInTree))));
        Add("hudMenu", static hud => new JsonObject
        {
            ["open"] = hud.Menu.IsOpen,
            ["icon"] = hud.Menu.Icon,
            ["items"] = List(hud.Menu.Items.Names),
            ["music"] = GlobalVars.UseMusic,
            ["sounds"] = GlobalVars.UseSFX,
        });
        Add("hudLocked", static hud => hud.Hud.IsLocked);

        void Add(string name, Func<HudManager, JsonNode> read) => dump.Add(name, () => Only<HudManager>.Instance is { } hud ? read(hud) : "none");
    }

    private static JsonObject Each<T>(Func<T, JsonNode> read, T? except = null)
        where T : struct, Enum => new(Enum.GetValues<T>().Where(key => !key.Equals(except)).Select(key => Entry($"{key}", read(key))));

    private static KeyValuePair<string, JsonNode?> Entry(string name, JsonNode value) => new(name, value);

    private static JsonArray List(IEnumerable<string> words) => [.. words.Select(word => (JsonNode)word)];
}
