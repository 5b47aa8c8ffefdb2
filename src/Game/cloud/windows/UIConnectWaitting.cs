using Foundation;
using Game.App;

namespace Game.Cloud;

/// <summary>Holds what the player has asked for until the login is there. Closing it gives that up.</summary>
public sealed class UIConnectWaitting : UIWindow
{
    private Action? _callback;

    public override BackKey BackKey => BackKey.Own;

    public static void ShowConnecting(Action callback)
    {
        UIConnectWaitting window = Windows.Get<UIConnectWaitting>();
        window.ShowWindow();
        window._callback = callback;
    }

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("RetryBtn", static () => CloudLoginManager.Instance?.RetryAutoLogin());
        CloudLoginManager.Instance?.OnLoginStateChange += Instance_OnLoginStateChange;
    }

    public override void OnDestory() => CloudLoginManager.Instance?.OnLoginStateChange -= Instance_OnLoginStateChange;

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => Draw(failed: CloudLoginManager.Instance?.CurrLoginState == KiiLoginState.LoginFailed);

    public override void OnHide() => _callback = null;

    private void Instance_OnLoginStateChange(KiiLoginState state)
    {
        if (state != KiiLoginState.LoginSuccess)
        {
            Draw(failed: state != KiiLoginState.Logining);
        }
        else if (Visible)
        {
            // What was asked for shows the profile, which is only brought up to date after this news.
            Timer.AddDelayFunc(Ticks.Seconds, GoOn);
        }
    }

    private void GoOn()
    {
        Action? callback = _callback;
        Close();
        callback?.Invoke();
    }

    private void Draw(bool failed)
    {
        GetChild("Waiting").Active = !failed;
        GetChild("Failed").Active = failed;
    }
}
