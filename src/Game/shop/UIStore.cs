using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The store is closed: there is nothing to buy yet.</summary>
public sealed class UIStore : UIWindow
{
    public enum StoreTab
    {
        GIFT,
        ITEM,
        COIN,
        NONE,
    }

    public StoreTab Tab { get; private set; }

    /// <summary>Opens the store, or says that it is closed.</summary>
    public static void PopUp(StoreTab tabindex, bool popsub)
    {
        if (GameEnviroment.Instance.HideStore == 1)
        {
            UIMessageBox.Show(Localization.Get("StoreHided"), issub: true, null, "UIMessageTitle");
            return;
        }

        UIStore store = Windows.Get<UIStore>();
        store.SetTab(tabindex);
        Windows.Open(store, over: popsub);
    }

    public void SetTab(StoreTab tabindex) => Tab = tabindex;
}
