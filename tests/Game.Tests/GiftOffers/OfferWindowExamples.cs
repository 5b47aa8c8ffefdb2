using Game.App;
using Game.Cloud;
using Game.Rewards;
using Game.Tests.AllWindows;

namespace Game.Tests.GiftOffers;

/// <summary>Both faces of an offer, each under the longest of its names.</summary>
public sealed class OfferWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UIGift>("for money", window =>
            Show(window, TestOffers.Paid("gold:2600,item:29-1-48,item:5-10,item:13-8,petpoint:60,item:1-6", Longest("GiftWelcome GiftHearts GiftStuck GiftThanks GiftTreasure GiftWeekend")))),
        WindowExample.Of<UIGift>("for videos", window => Show(window, TestOffers.ByVideo("gold:40,item:29-1-1,item:5-1,item:12-1", Longest("GiftMatinee GiftFreeHearts")))),
    ];

    private static string Longest(string keys) => keys.Split(' ').MaxBy(key => Localization.Get(key).Length)!;

    private static void Show(UIGift window, CloudGiftBag offer)
    {
        CloudLoginManager.Instance!.ChangeLoginState(KiiLoginState.LoginSuccess);
        TestOffers.Stand(offer);
        window.popPos = TestOffers.AtLogin;
        Windows.Open(window, over: false);

        // The prices and the discount would come only after the texts are read.
        window.GetChild("SaleTxt").Active = window.GetChild("SaleImg").Active = true;
    }
}
