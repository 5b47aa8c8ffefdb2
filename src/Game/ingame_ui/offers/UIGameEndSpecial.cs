using Game.App;
using Game.Play;

namespace Game.IngameUi;

/// <summary>Says that a stage is lost where there is no playing on.</summary>
public sealed class UIGameEndSpecial : UIWindow
{
    public override void OnCreate() => AddButtonClick("GiveUpBtn", static () => StageTry.Current?.End.GiveUp());
}
