using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.Shop;

/// <summary>Advertisements: the adapter, and the stand-in behind it.</summary>
internal sealed class AdsFeature : Feature
{
    public override string? Moving => Videos is { IsBusy: true } ? "a video" : null;

    private static VideoStandIn? Videos => Only<VideoStandIn>.Instance;

    public override void AddTo(Dump dump) => dump.Add("ads", () => new JsonObject
    {
        ["removed"] = GlobalVars.Ads?.HasBuyRemoveAds ?? false,
        ["european"] = GDPRManager.isEuropn,
        ["coinOfferRests"] = PartingCoins.Instance.IsResting,
        ["playing"] = Videos?.IsBusy ?? false,
        ["videos"] = new JsonObject(Enum.GetValues<AdAnswer>().Select(answer =>
            KeyValuePair.Create<string, JsonNode?>(answer.ToString().ToLowerInvariant(), Videos?.CountOf(answer) ?? 0))),
    });

    public override void AddTo(Script script, InputCommands hand) => NextAnswer<AdAnswer>.AddTo(script, "ad");
}
