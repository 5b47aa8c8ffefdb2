/*
 * Supplies three examples of the video offer for the window tests: coins, a heart with its
 * picture, and the same offer without one. Each opens its window when its function is called.
 */
using Game.App;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.Ads;

/// <summary>The offer of a video with and without a picture of its reward.</summary>
public sealed class AdWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UIADVideoTip>("coins", _ => UIADVideoTip.ShowCoinTip(() => { }, 80)),
        WindowExample.Of<UIADVideoTip>("heart", _ => OfferHeart(nameof(PurchasedItem.Item_AddOneHeart))),
        WindowExample.Of<UIADVideoTip>("no picture", _ => OfferHeart(UIADVideoTip.NoIcon)),
    ];

    private static void OfferHeart(string icon) =>
        UIADVideoTip.ShowADTip(null, Localization.Get("TitleFreeHeart"), Localization.Get("WatchGetHeart"), icon, isSub: false, null);
}
