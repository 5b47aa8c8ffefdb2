using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Offers;
using Game.Play;

namespace Game.IngameUi;

/// <summary>What scripts can read of the offer to play on.</summary>
internal sealed class OffersFeature : Feature
{
    public override void AddTo(Dump dump) =>
        dump.Add("offer", () => StageTry.Current is { End.CanPlayOn: true } && Windows.Get<UIGameEnd>().Offer is { } offer ? Describe(offer) : "none");

    private static JsonObject Describe(PlayOnOffer offer) => new()
    {
        ["form"] = $"{offer.Form}",
        ["booster"] = $"{offer.Booster}",
        ["price"] = offer.Price,
        ["discount"] = offer.Discount,
        ["video"] = offer.IsVideoReady,
        ["percent"] = offer.Shortfall.Percent,
    };
}
