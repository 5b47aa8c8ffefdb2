using Game.App;

namespace Game.IngameUi;

/// <summary>One page on how goals are collected.</summary>
public sealed class UITargetHelp : UIWindow
{
    public override void OnCreate() => AddButtonClick("CloseBtn", Close);
}
