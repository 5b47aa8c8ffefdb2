using Game.App;

namespace Game.Shop;

/// <summary>Sells the item in <see cref="GlobalVars.UsingItem"/> for coins, on the spot.</summary>
public sealed class UIGetItem : UIWindow
{
    /// <summary>Opens it over the pop-up.</summary>
    public static void PopUp(PurchasedItem item)
    {
        GlobalVars.UsingItem = item;
        Windows.OpenOver<UIGetItem>();
    }

    /// <summary>Shows it beside the pop-ups, as the store does.</summary>
    public void ShowItems() => ShowWindow();

    public override void OnCreate() => AddButtonClick("CloseBtn", Close);

    public override void OnCloseWindow() => GlobalVars.UsingItem = PurchasedItem.None;
}
