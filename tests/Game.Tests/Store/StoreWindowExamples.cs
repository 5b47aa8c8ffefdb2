/*
 * Supplies store and subscription windows in the states worth looking at, as named examples that
 * are built when they are asked for. An example that changes saved state sets it, opens the window
 * and then undoes the change, so the next one starts from the same ground.
 */
using Game.App;
using Game.Config;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.Store;

/// <summary>Each tab of the store, what else can stand in it, and what it asks.</summary>
public sealed class StoreWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        .. ((UIStore.StoreTab[])[UIStore.StoreTab.GIFT, UIStore.StoreTab.ITEM, UIStore.StoreTab.COIN])
            .Select(tab => WindowExample.Of<UIStore>($"{tab}", _ => UIStore.PopUp(tab, popsub: false))),
        WindowExample.Of<UIStore>("double coins", store =>
        {
            PaymentManager.PurchaseInTotal = 50;
            UIStore.PopUp(UIStore.StoreTab.COIN, popsub: false);
            store.RefreshGoldPackage();
            // Put back once the refresh has drawn the offer, or later examples would show it too.
            PaymentManager.PurchaseInTotal = 0;
        }),
        WindowExample.Of<UIStore>("video paid", store => store.OnGetVideoReward()) with { Window = nameof(UIMessageBox) },
        .. ((int[])[10, 1, 0]).Select(days => WindowExample.Of<UISubscribe>($"held, days left: {days}", _ =>
        {
            var held = new SavedSubscription(SubscribeManager.Instance!.Product!.ProductId);
            // The extra hour keeps the day count from slipping: 10 days become 241 hours, and 0
            // days become one hour, a pass in its last day.
            held.Keep(new SubscriptionInfo(1, "", default, default, TimeSpan.FromHours((24 * days) + 1), IsFreeTrial: false));
            Windows.Open<UISubscribe>();
            held.Drop();
        })),
        WindowExample.Of<UISubscribe>("again", _ =>
        {
            // Marks the free days as used while the window opens; the key is removed afterwards.
            DB.SetInt("KEY_HAD_FREE_SUBSCRIBE", 1);
            Windows.Open<UISubscribe>();
            DB.DeleteKey("KEY_HAD_FREE_SUBSCRIBE");
        }),
        WindowExample.Of<UISubscribe>("with links", offer =>
        {
            Windows.Open<UISubscribe>();
            Array.ForEach(["TermsofUseBtn", "RestoreBtn", "PrivacyPolicyBtn"], link => offer.GetChild(link).Active = true);
        }),
    ];
}
