using Game.App;

namespace Game.OutOfReach;

/// <summary>Tells what friends are good for.</summary>
public sealed class UINewInviteFriends : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("OKBtn", Close);
        AddButtonClick("CloseBtn", Close);
    }
}
