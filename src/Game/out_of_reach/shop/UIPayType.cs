using Game.App;

namespace Game.OutOfReach;

/// <summary>The choice between ways to pay, for channels that have several. None has, so nothing opens it and it only closes.</summary>
public sealed class UIPayType : UIWindow
{
    public override void OnCreate() => AddButtonClick("CloseBtn", Close);
}
