using Game.App;

namespace Game.OutOfReach;

/// <summary>Says that all hearts are back. Nothing opens it.</summary>
public sealed class UIHeartFull : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("BackBtn", Close);
    }
}
