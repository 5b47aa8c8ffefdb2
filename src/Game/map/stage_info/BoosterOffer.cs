using Engine.Scenes;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>Offers a <see cref="BoosterVideo"/>: its button, or the time until it comes again.</summary>
internal sealed class BoosterOffer
{
    private readonly UIWindow _window;
    private readonly Node _adBtn;
    private readonly Node _giftTips;
    private readonly Node _targetBoard;
    private readonly Countdown _giftCountDown;

    public BoosterOffer(UIWindow window)
    {
        _window = window;
        _adBtn = window.AddButtonClick("AdBtn", AdBtnClicked).Node;
        _giftTips = window.GetChild("GiftTips");
        _targetBoard = window.GetChild("TargetBoard");
        _giftCountDown = window.GetChildComponent<Countdown>("GiftCountDown");
    }

    public void RefreshGiftAD()
    {
        TimeSpan wait = BoosterVideo.Wait;
        bool offered = BoosterVideo.IsOffered;
        bool waits = wait > TimeSpan.Zero;
        _adBtn.Active = offered && !waits;
        _targetBoard.Active = !_adBtn.Active;
        _giftTips.Active = offered && waits && BoosterVideo.IsAnnounced;
        _giftCountDown.Show(wait);
    }

    public void Update()
    {
        if (_giftTips.Active)
        {
            RefreshGiftAD();
        }
    }

    private void AdBtnClicked() =>
        UIADVideoTip.ShowADTip(Watch, Localization.Get("TitleFreeItem"), Localization.Get("WatchGetItem"), UIADVideoTip.NoIcon, isSub: true, null);

    private void Watch()
    {
        BoosterVideo.Watch(Tell);
        RefreshGiftAD();
    }

    /// <summary>To a player who is still there.</summary>
    private void Tell(PurchasedItem booster)
    {
        if (Windows.Front != _window || GlobalVars.IsLoading)
        {
            return;
        }

        UIMessageBox.Tell("TxtGetFreeItemByAD", Localization.Get(booster.NameKey()));
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
        {
            UIMessageBox.SetItemIcon(booster);
        }
    }
}
