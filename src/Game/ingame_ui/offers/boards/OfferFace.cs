using Game.App;
using Game.Config;
using Game.Offers;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>All that the boards of an offer show, so that they can also be drawn without a lost stage.</summary>
public sealed record OfferFace(OfferForm Form, PurchasedItem Booster, int Price, Shortfall Shortfall)
{
    public int Owned { get; init; }

    public int Discount { get; init; }

    /// <summary>Which of the two boards tells of the discount: 0 or 1.</summary>
    public int HintBoard { get; init; }

    public PlayOnPack? Pack { get; init; }

    public static OfferFace Of(PlayOnOffer offer) => new(offer.Form, offer.Booster, offer.Price, offer.Shortfall)
    {
        Owned = offer.Owned,
        Discount = offer.Discount,
        HintBoard = GameEnviroment.Instance.OpenAdNetworkCloud && GlobalVars.Ads?.GetAdData(StepVideo.Placement, 0, "promptBox") >= 1 ? 1 : 0,
        Pack = PlayOnPack.Find(),
    };
}
