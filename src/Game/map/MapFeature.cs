using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.Map;

/// <summary>The map, which is made when it is first entered, and the windows that wait for it.</summary>
internal sealed class MapFeature : Feature
{
    public override void AddTo(Dump dump) =>
        dump.Add("mapQueue", () => new JsonArray([.. MapPopManager.Waiting.Select(window => (JsonNode)window.prefabName)]));

    public override void Forget() => MapPopManager.ClearMapPopWindow();
}
