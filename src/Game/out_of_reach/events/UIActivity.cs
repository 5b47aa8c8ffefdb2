using Game.App;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>A poster that leads to the coins of the store. Nothing opens it.</summary>
public sealed class UIActivity : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("CancelBtn", Close);
        AddButtonClick("OKBtn", () =>
        {
            Close();
            UIStore.PopUp(UIStore.StoreTab.COIN, popsub: true);
        });
    }

    public override void OnScreenChanged() => ShrinkWhenWide();
}
