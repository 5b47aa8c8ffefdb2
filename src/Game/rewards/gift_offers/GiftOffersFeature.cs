using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The gift offers.</summary>
internal sealed class GiftOffersFeature : Feature
{
    private const GiftBagManager.PopPos Login = GiftBagManager.PopPos.Login;

    public override string? Moving => Windows.Front is UIGift { IsRevealing: true } ? "a gift offer" : null;

    public override void Listen() => News.Listen<GiftOfferNews>(static _ => Only<HudManager>.Instance?.RefreshLeftOrRightMenu());

    public override void AddTo(Dump dump) => dump.Add("giftOffers", () => GiftBagManager.Instance is not { } gifts ? [] : new JsonObject
    {
        ["listed"] = gifts.GiftBags.Count,
        ["standing"] = gifts.GetCurrent(Login)?.Id ?? -1,
        ["timesChosen"] = gifts.GetCurrent(Login)?.popCount ?? 0,
        ["minutesLeft"] = (long)Math.Ceiling(gifts.GetLeftActiveTime(Login).TotalMinutes),
        ["minutesToNext"] = (long)Math.Ceiling(gifts.GetLeftCDTime(Login).TotalMinutes),
        ["videos"] = gifts.WatchCount,
        ["minutesToVideo"] = (long)Math.Ceiling(gifts.AdsCDTime.TotalMinutes),
        ["bought"] = IdsOf(gifts.GiftBags.Where(GiftBagManager.IsBought)),
        ["retired"] = IdsOf(gifts.GiftBags.Where(static offer => OfferSlot.IsRetired(offer).Value)),
    });

    public override void Check(ConfigCheck check)
    {
        var catalogue = new PaymentCatalogue();
        ProductRange.InitPayment(catalogue, GameEnviroment.Instance.ChannelName, GameEnviroment.Instance.CurSkin);
        List<CloudGiftBag> offers = OfferList.Parse(OfferList.Local, why => Demand(false, why)) ?? [];
        Demand(offers.Count > 0, "there is no list of offers");
        Demand(offers.DistinctBy(offer => offer.Id).Count() == offers.Count, "an id is repeated");
        foreach (CloudGiftBag offer in offers)
        {
            check.Text(OfferList.File, offer.GiftName);
            Demand(offer.IsByVideo || PaymentFeature.Costs(catalogue, offer.PayIndex, offer.Price), $"for offer {offer.Id} {PaymentFeature.NoProduct(offer.PayIndex, offer.Price)}");
        }

        void Demand(bool holds, string fault) => check.That(holds, $"{OfferList.File}: {fault}");
    }

    private static string IdsOf(IEnumerable<CloudGiftBag> offers) => string.Join(',', offers.Select(offer => offer.Id));
}
