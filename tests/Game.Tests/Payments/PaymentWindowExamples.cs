/*
 * Supplies the window gallery with the store's sheet, the message boxes about a purchase and the
 * waiting windows. Examples pairs a name with the steps that open a window, and Ask and Message
 * fill it with fixed values, so the states are shown without an order being placed.
 */
using Game.App;
using Game.Config;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.Payments;

/// <summary>The store's sheet with its longest names, and all that is said of a purchase.</summary>
public sealed class PaymentWindowExamples : IWindowExamples
{
    private static readonly string[] Refusals = ["PaymentNotReady", "PurchaseFailed", "PurchaseCancelled"];
    private static readonly string[] Arrivals = ["PurchaseSucceed", "PurchaseSucceedAndAddHeardTo6", "PurchaseArrived", "SubscriptionArrived", "UIGotHeart", "UIGotHeartLimit"];

    /// <summary>
    /// The pack is chosen by the number of characters in its name, not by its width on screen. The
    /// exclamation mark relies on CapsConfig.GiftBags holding at least one pack, as MaxBy gives
    /// null for none.
    /// </summary>
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UIStoreSheet>("coins", sheet => Ask(sheet, Localization.Get("ProductCoins", 18000))),
        WindowExample.Of<UIStoreSheet>("pack", sheet => Ask(sheet, CapsConfig.GiftBags.Select(GiftPacks.NameOf).MaxBy(name => name.Length)!)),
        WindowExample.Of<UIStoreSheet>("subscription", sheet => Ask(sheet, Localization.Get("StoreSheetDays", Localization.Get("ProductSubscription"), 10))),
        .. Refusals.Select(key => Message(key, picture: "")),
        .. Arrivals.Select(key => Message(key, picture: "Coin6")),
        .. ((string[])["UIPayWait", "RestoreWait"]).Select(key => WindowExample.Of<UIWait>(key, wait => wait.StartWait(60, Localization.Get(key), null, null))),
    ];

    private static WindowExample Message(string key, string picture) => WindowExample.Of<UIMessageBox>(key, _ =>
    {
        UIMessageBox.Show(Localization.Get(key, 18000), issub: false, null, "UIMessageTitle");
        UIMessageBox.SetPicture(picture);
    });

    /// <summary>
    /// The callback drops the answer, so pressing a button of the sheet buys nothing here.
    /// </summary>
    private static void Ask(UIStoreSheet sheet, string title) => sheet.Ask(new PurchaseRequest(1, "", "", title, "Coin6"), "$99.99", _ => { });
}
