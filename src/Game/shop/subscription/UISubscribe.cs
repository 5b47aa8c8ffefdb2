using Game.App;

namespace Game.Shop;

/// <summary>Stands in for the subscription's offer: its one button buys.</summary>
public sealed class UISubscribe : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("SubscribeBtn", () => PaymentManager.GetInstance().BuySubscribe(SubscribeManager.PayIndex, SubscribeManager.Instance!.OnSubscribeSuccess));
    }
}
