using Game.App;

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

    public void SetTab(StoreTab tabindex) => Tab = tabindex;
}
