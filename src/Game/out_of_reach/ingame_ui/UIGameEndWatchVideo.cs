using Game.App;
using Game.IngameUi;
using Game.Offers;

namespace Game.OutOfReach;

/// <summary>Offers a video over <see cref="UIGameEnd"/>. Nothing in the game opens it, and it gives no steps itself.</summary>
public sealed class UIGameEndWatchVideo : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("PlayVideoBtn", OnPlayVideo);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    private void OnPlayVideo() => GlobalVars.Ads?.ShowVideo(ReturnToOffer, StepVideo.Placement);

    /// <summary>An opener may have taken the offer out of sight without closing it.</summary>
    private void ReturnToOffer()
    {
        Close();
        if (Windows.IsVisible<UIGameEnd>())
        {
            Windows.Get<UIGameEnd>().UIObject.Active = true;
        }
    }
}
