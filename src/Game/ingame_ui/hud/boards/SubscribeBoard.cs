using Game.App;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The offer of the subscription, in an edition that sells it.</summary>
internal sealed class SubscribeBoard(UIHud hud) : HudBoard(hud, "SubscribeBoard", "SubscribeBtn")
{
    public override void OnClick()
    {
        SubscribeManager.Instance!.subscribeFrom = SubscribeManager.SubscribeFrom.confirm_free_active;
        Windows.Open<UISubscribe>();
        AdEvents.Send("Subscribe:active_emerge");
    }

    protected override bool CheckOpen() => SubscribeManager.Instance is { IsOpen: true, Product: not null };
}
