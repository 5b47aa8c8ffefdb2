using Game.Cloud;
using Game.Tests.AllWindows;

namespace Game.Tests.Login;

/// <summary>The looks of the connection.</summary>
public sealed class LoginWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        Sign("connecting", UICloudConnect.ShowWifiState),
        Sign("connected", UICloudConnect.ShowWifiState, () => Become(KiiLoginState.LoginSuccess)),
        Sign("retry", UICloudConnect.ShowWifiState, () => Become(KiiLoginState.LoginFailed)),
        Sign("saving", Saving(SavingNews.Begun)),
        Sign("saved", Saving(SavingNews.Begun), Saving(SavingNews.Done)),
        Sign("not saved", Saving(SavingNews.Begun), Saving(SavingNews.Failed)),
        WindowExample.Of<UIConnectWaitting>("waiting", _ => UIConnectWaitting.ShowConnecting(() => { })),
        WindowExample.Of<UIConnectWaitting>("failed", window =>
        {
            window.ShowWindow();
            window.GetChild("Waiting").Active = false;
            window.GetChild("Failed").Active = true;
        }),
        WindowExample.Of<UIDownloadProgress>("far", window =>
        {
            window.Progress = new NewProgress(180, 100);
            window.ShowWindow();
        }),
    ];

    private static Action Saving(SavingNews news) => () => UICloudConnect.Show(news);

    private static WindowExample Sign(string look, params Action[] steps) => WindowExample.Of<UICloudConnect>(look, sign =>
    {
        KiiLoginState state = CloudLoginManager.Instance!.CurrLoginState;
        Array.ForEach(steps, step => step());

        // The other windows are looked at in the same game.
        sign.HideFinishEffect = () => Become(state);
    });

    private static void Become(KiiLoginState state) => CloudLoginManager.Instance!.ChangeLoginState(state);
}
