using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Map;

namespace Game.Events;

/// <summary>What ended events still owe.</summary>
internal sealed class LeftOverFeature : Feature
{
    public override void Listen() => News.Listen<LeftOver>(static _ => MapPopManager.Queue<UILeftOver>());

    public override void AddTo(Dump dump) => dump.Add("leftOver", static () => LeftOvers.Next is not { } next ? [] : new JsonObject
    {
        ["of"] = next.Source,
        ["goods"] = $"{next.Goods}",
    });
}
