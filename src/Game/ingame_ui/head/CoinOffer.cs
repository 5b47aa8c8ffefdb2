using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.Editor;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The button below the head bar that offers <see cref="StageCoins"/>.</summary>
internal sealed class CoinOffer
{
    private readonly Button _button;
    private readonly Label _label;
    private readonly Tween[] _tweens;
    private bool _hasGoldVideo;

    public CoinOffer(UIWindow head)
    {
        _button = head.AddButtonClick("VideoADBtn", Ask);
        _label = head.GetChildComponent<Label>("ContentLabel");
        _tweens = [.. _button.Node.Components.OfType<Tween>()];
        _tweens[0].Finished.Add(() => _button.Node.Active = _tweens[0].Forward);
    }

    /// <summary>Whether there is a video is asked once each time that the bar appears.</summary>
    public void Reset()
    {
        _button.Node.Active = false;
        _hasGoldVideo = StageCoins.HasVideo;
        _label.SetKey("TextFreeCoins", StageCoins.Amount);
    }

    /// <summary>The bar stays above the offers of a lost stage, where its button would do nothing.</summary>
    public void RefreshVideoADBtn()
    {
        bool isUsable = StageTry.Current is { Game.IsOver: false };
        if (isUsable != _button.Enabled)
        {
            _button.SetUsable(isUsable);
        }

        if (!_hasGoldVideo || StageEditing.IsTrial || _button.Node.Active || Windows.IsVisible<UIPiggyEffect>() || !StageCoins.IsDue)
        {
            return;
        }

        _button.Node.Active = true;
        foreach (Tween tween in _tweens)
        {
            tween.Restart();
        }
    }

    private static void Tell(int gold)
    {
        UIMessageBox box = Windows.Get<UIMessageBox>();
        HudManager.Instance.Hold(HudFlyEffect.Gold, gold, box);
        UIMessageBox.Show(Localization.Get("TxtWatchADGetCoins", gold), issub: true, Collect);
        HudManager.Instance.SetShowItem(HudItem.Coins);

        void Collect()
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
            HudManager.Instance.PlayFlyEffect(HudFlyEffect.Gold, box.MidBtn.Node, gold);
        }
    }

    private void Ask()
    {
        if (_hasGoldVideo && StageTry.Current is { Game.IsOver: false } stage)
        {
            UIADVideoTip.ShowCoinTip(() => Watch(stage), StageCoins.Amount);
        }
    }

    /// <summary>Unless the video is watched to its end, the button stays away until the bar appears again.</summary>
    private void Watch(StageTry stage)
    {
        _hasGoldVideo = false;
        foreach (Tween tween in _tweens)
        {
            tween.PlayBackward();
        }

        StageCoins.Watch(coins =>
        {
            if (stage.IsAlive)
            {
                _hasGoldVideo = true;
                Tell(coins.Value);
            }
        });
    }
}
