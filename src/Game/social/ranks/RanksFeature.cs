using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.Social;

/// <summary>Lets scripts read the strip of ranks, also the cards that are scrolled out of sight.</summary>
internal sealed class RanksFeature : Feature
{
    public override void AddTo(Dump dump) => dump.Add("ranks", () =>
        Windows.Shown<UIRankBottom>() is not { } strip ? [] : new JsonObject
        {
            ["tab"] = strip.ShowsFriends ? "friends" : "world",
            ["known"] = strip.Ranks is not null,
            ["own"] = strip.Ranks?.OwnRank,
            ["count"] = strip.Ranks?.Others.Count,
            ["rows"] = new JsonArray([.. (strip.Ranks?.Others ?? []).Select(row => new JsonObject { ["rank"] = row.Rank, ["name"] = row.Name, ["score"] = row.Score })]),
        });
}
