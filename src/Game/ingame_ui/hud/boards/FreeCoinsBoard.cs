/*
 * Offers coins for a video, and is open while there is a video and the offer is due.
 */
using Engine.Ui;
using Game.Shop;

namespace Game.IngameUi;

/// <inheritdoc cref="FreeCoins"/>
internal sealed class FreeCoinsBoard(UIHud hud) : HudBoard(hud, "VideoADBoard", "VideoADBtn")
{
    private bool _hasVideo;

    protected override bool IsCollectable => true;

    public override void Update()
    {
        // Looks at closed boards too, unlike the base, so the offer can return without a call from
        // outside. Whether there is a video is only asked again in a refresh.
        if (_hasVideo && IsOpen != FreeCoins.IsDue)
        {
            Refresh();
        }
    }

    public override void OnClick() => UIADVideoTip.ShowCoinTip(static () => FreeCoins.Watch(Show), FreeCoins.Amount);

    protected override bool CheckOpen()
    {
        _hasVideo = FreeCoins.HasVideo;
        return _hasVideo && FreeCoins.IsDue;
    }

    protected override void Fill() => Node.Find<Label>("ContentLabel")!.SetKey("TextFreeCoins", FreeCoins.Amount);

    private static void Show(RewardValue coins)
    {
        UINewItem.Show(new GameRewards(coins));
        HudManager.Instance.SetShowItem(HudItem.Coins);
    }
}
