using Game.App;

namespace Game.Shop;

/// <summary>Stands in for the subscription's box: its one button takes it.</summary>
public sealed class UISubscribeReward : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("GetRewardBtn", () =>
        {
            SubscribeManager.Instance?.GetSubscribeReward();
            Close();
        });
    }
}
