/*
 * Shows the gift offer to a logged-in player while the gift manager allows it for the login
 * position. The same position serves the check, the time and the window.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Rewards;

namespace Game.IngameUi;

/// <summary>The gift offer that stands, and for how long.</summary>
internal sealed class GiftBoard(UIHud hud) : HudBoard(hud, "GiftBagBoard", "GiftBagBtn")
{
    private const GiftBagManager.PopPos Position = GiftBagManager.PopPos.Login;

    private readonly BoardTime _time = new(hud.Get<Label>("GiftBagCountDown"));

    public override void OnClick() => GiftBagManager.Instance?.PopGift(Position, Open, fromHud: true);

    protected override bool CheckOpen() => GiftBagManager.Instance is { Active: true } gifts && CloudStore.IsLoggedIn && gifts.CheckCanPop(Position);

    protected override void Tick()
    {
        // Asked in each tick, so the board closes as soon as the offer falls away. The result of
        // Show can therefore be ignored below.
        IsOpen = CheckOpen();
        if (IsOpen)
        {
            TimeSpan left = GiftBagManager.Instance!.GetLeftActiveTime(Position);
            _time.Node.Active = left > TimeSpan.Zero;
            _time.Show(left);
        }
    }

    private static void Open() => Windows.Open<UIGift>(static gift => gift.popPos = Position);
}
