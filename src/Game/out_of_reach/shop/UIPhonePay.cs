using Game.App;

namespace Game.OutOfReach;

/// <summary>The form for paying with the phone bill. No channel can, so nothing opens it and it only closes.</summary>
public sealed class UIPhonePay : UIWindow
{
    public override void OnCreate() => AddButtonClick("CloseBtn", Close);
}
