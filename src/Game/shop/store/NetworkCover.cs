using Engine.Motion;
using Game.Cloud;

namespace Game.Shop;

/// <summary>Lies over the store's shelves until the login has ended, or the player has had enough of waiting.</summary>
internal sealed class NetworkCover
{
    private readonly TweenAlpha _fade;

    public NetworkCover(UIStore store)
    {
        _fade = store.GetChildComponent<TweenAlpha>("WifiTrans");
        store.AddButtonClick("CloseWifiBtn", () => Lift(null));
        CloudLoginManager.Instance?.OnLoginStateChange += Instance_OnLoginStateChange;
    }

    public void Check(Action uncovered)
    {
        if (CloudLoginManager.IsSettled)
        {
            Lift(uncovered);
            return;
        }

        CloudLoginManager.Instance?.RetryAutoLogin();
        _fade.Node.Active = true;
        _fade.Finished.Clear();
        _fade.PlayForward();
    }

    private void Instance_OnLoginStateChange(KiiLoginState state)
    {
        if (state is KiiLoginState.LoginSuccess or KiiLoginState.LoginFailed)
        {
            Lift(null);
        }
    }

    private void Lift(Action? afterwards)
    {
        if (!_fade.Node.Active)
        {
            return;
        }

        _fade.Finished.Set(() =>
        {
            _fade.Node.Active = false;
            afterwards?.Invoke();
        });
        _fade.PlayBackward();
    }
}
