/*
 * Reports each showing, offers the login button only while connecting is possible, and starts the
 * login from it.
 */
using Game.App;
using Game.Social;

namespace Game.OutOfReach;

/// <summary>Offers more coins than the title does for connecting.</summary>
public sealed class UIFacebookPop : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("SocialLoginBtn", Connect);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnShow()
    {
        GetChild("SocialLoginBtn").Active = SocialLoginManager.CanConnect;
        SocialTrack.Report("Social:Pop Facebook Rewards", "SocialLogin:Pop Facebook Rewards");
    }

    private static void Connect()
    {
        // Set before the login starts, so that the value already stands whenever the login
        // finishes.
        GlobalVars.GiveFacebookGold = ConnectionGold.FromPopUp;
        SocialTrack.Report("Social:Facebook Rewards Login");
        SocialLoginManager.Instance.Login();
    }
}
