using Game.Config;

namespace Game.App;

/// <summary>The terms that one edition's players accept on their way into the first stage.</summary>
public sealed class UIPrivacyPolicy : UIWindow
{
    private const string FirstShow = "c5nm2h";
    private const string EveryShow = "g4tk7p";

    private static readonly Saved<bool> IsReported = new(FirstShow, false);

    private static GameEnviroment Enviroment => GameEnviroment.Instance;

    /// <summary>Stands beside the pop-ups, so the back key can't take it away.</summary>
    public static void Ask()
    {
        Windows.Get<UIPrivacyPolicy>().ShowWindow();
        if (!IsReported.Value)
        {
            Analytics.AttributionEvent(FirstShow);
            IsReported.Value = true;
        }

        Analytics.AttributionEvent(EveryShow);
    }

    /// <summary>With the title, so that both blur behind the question before quitting.</summary>
    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override void OnCreate()
    {
        AddButtonClick("ButtonAccept", Accept);
        AddButtonClick("ButtonService", static () => WebPage.Open(Enviroment.Url_TermsofUse));
        AddButtonClick("ButtonPrivacy", static () => WebPage.Open(Enviroment.Url_PrivacyPolicy));
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    private void Accept()
    {
        if (GlobalVars.IsLoading)
        {
            return;
        }

        UILoading.ShowLoading(() =>
        {
            Close();
            UILogin.EndOpening();
        });
    }
}
