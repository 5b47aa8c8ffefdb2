using Engine.Ui;
using Foundation;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>Logs out, but only once the cloud holds the progress that the save is about to lose.</summary>
public sealed class UISocialLogout : UIWindow
{
    /// <summary>Stands for the upload that is waited for. Who closes the window has changed their mind.</summary>
    private object? _attempt;

    public override void OnCreate()
    {
        AddButtonClick("FBOKBtn", LogOut);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnShow()
    {
        Log.Info("Logout UI Showed");
        _attempt = null;
        Say("FacebookLogOut");
    }

    internal void Say(string message)
    {
        bool waits = message == "WaitUploading";
        GetChild("FBOKBtn").Show(!waits);
        GetChild("SocialLoadingFB").Show(waits);
        GetChild("Gloom").Active = GetChild("Warning").Active = message == "UploadFailed";
        GetChildComponent<Label>("MessageLabel").SetKey(message, PlayerText.Plain(SocialLoginManager.NickName));
    }

    private void LogOut()
    {
        Log.Info("Logout clicked");
        object attempt = _attempt = new();
        Say("WaitUploading");
        CloudLoginManager.Instance?.UploadUserData(() => End(SocialLoginManager.Instance.LogOut), () => End(() => Say("UploadFailed")));

        void End(Action how)
        {
            if (attempt == _attempt && uiWindowState is UIWindowStateEnum.Show or UIWindowStateEnum.PlayingShowEffect)
            {
                how();
            }
        }
    }
}
