using Game.App;

namespace Game.OutOfReach;

/// <summary>Says that something isn't there yet.</summary>
public sealed class UIComeingSoon : UIWindow
{
    public override void OnCreate() => AddButtonClick("OKBtn", Close);

    public override void OnScreenChanged() => ShrinkWhenWide();
}
