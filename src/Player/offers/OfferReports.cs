/*
 * Sends the analytics events for the offers that PlayOnOffer makes and sells. PlayOnOffer calls
 * Made when an offer's form changes, and one of the other methods once a video, coins or a won
 * discount has brought the steps. Nothing is kept here: the figures come from the offer and the
 * current stage at the moment of the call.
 */
using Game.App;
using Game.Modes;
using Game.Shop;

namespace Game.Offers;

/// <summary>What the analytics learn of offers to play on.</summary>
internal static class OfferReports
{
    public static void Made(OfferForm form)
    {
        // Normal matches no case, so an offer that falls back to it sends nothing.
        switch (form)
        {
            case OfferForm.Buy1:
                Analytics.CustomEvent("NewGiftBag:GameFaile:ShowGift_Pop_gameEnd_31");
                break;
            case OfferForm.Discount:
                Analytics.DesignEvent("AddStep:ShowDiscount");
                break;
            case OfferForm.DiscountWon:
                AdEvents.Send("Ads:GetStepDiscount");
                break;
        }
    }

    public static void Watched() => AdEvents.Send(StepVideo.IsDownload ? "Ads:AddStepWithRewardedDownload" : "Ads:AddStepWithRewardedVideo");

    public static void Bought(PlayOnOffer offer)
    {
        // A form that is still Discount means the full price was paid while the cheaper way was on
        // show; watching the video would have made it DiscountWon.
        if (offer.Form == OfferForm.Discount)
        {
            Analytics.DesignEvent("AddStep:IgnoreDiscount");
        }

        Analytics.DesignEvent(SaleOf(offer.Booster, tellsRiddles: false), offer.Price);
        Analytics.ItemPurchase($"{offer.Booster}", 1, offer.Price);
        Analytics.ItemUse($"{offer.Booster}", 1);
    }

    public static void BoughtForLess(PlayOnOffer offer)
    {
        // At a price of 90, a discount of 30 sends 30 here and a sale of 60 below; a discount of
        // 90 sends the free event and a sale of 0.
        if (offer.Discount == offer.Price)
        {
            AdEvents.Send("GameLogic:AdsStep_Free");
        }
        else
        {
            Analytics.DesignEvent("GameLogic:AdsStep_Sale", offer.Discount);
        }

        Analytics.DesignEvent(SaleOf(offer.Booster, tellsRiddles: true), offer.Price - offer.Discount);
    }

    /// <param name="tellsRiddles">Otherwise a riddle goes by the challenge's name.</param>
    private static string SaleOf(PurchasedItem booster, bool tellsRiddles)
    {
        string item = GameUserItemManager.GetItemString(booster);
        // D3 pads a stage with zeros, so 7 reads 007; the challenge's progress goes unpadded and
        // one higher, so 0 reads 1.
        return GlobalVars.CurAppFlow switch
        {
            TAppFlow.GameMode_Normal => $"NormalStage:BuyItem:{item}:{GlobalVars.CurStageNum:D3}",
            TAppFlow.GameMode_Riddle when tellsRiddles => $"RiddleStage:BuyItem:{item}:{RiddleManager.Instance?.CurStageNum:D3}",
            _ => $"ChallengeStage:BuyItem:{item}:{ChallengeManager.CurrChallengeProgress + 1}",
        };
    }
}
