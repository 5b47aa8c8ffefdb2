using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>One heart for one video. The heart is booked when the video ends; collecting it only closes. Nothing opens it.</summary>
public sealed class UIWatchVideo : UIWindow
{
    private bool _heartToCollect;

    public override void OnCreate()
    {
        AddButtonClick("WatchVideoBtn", Watch);
        AddButtonClick("CloseBtn", Leave);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GetChildComponent<Label>("MessageLabel").Key = _heartToCollect ? "UIWatchVideoCollectText" : "UIWatchVideoText";
        GetChildComponent<Label>("BtnText").Key = _heartToCollect ? "UIWatchVideoCollect" : "UIWatchVideoClick";
        GetChild("WatchVideoPic").Active = !_heartToCollect;
    }

    public override void OnCloseWindow() => _heartToCollect = false;

    private void Watch()
    {
        HeartVideo.NoteTime();
        if (_heartToCollect)
        {
            Leave();
        }
        else
        {
            WatchedHeart.Watch(OfferHeart);
        }
    }

    private void OfferHeart()
    {
        _heartToCollect = true;
        OnShow();
    }

    /// <summary>With a heart, the window below has nothing more to offer either.</summary>
    private void Leave()
    {
        bool collects = _heartToCollect;
        Close();
        if (collects)
        {
            Windows.CloseFront();
        }
    }
}
