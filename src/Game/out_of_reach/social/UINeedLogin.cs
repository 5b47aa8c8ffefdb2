using Game.App;

namespace Game.OutOfReach;

/// <summary>Says that something needs a social login. Whoever opens it gives the login button its action.</summary>
public sealed class UINeedLogin : UIWindow
{
    public override void OnCreate() => AddButtonClick("CancelBtn", Close);
}
