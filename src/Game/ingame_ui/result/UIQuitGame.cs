using Game.App;

namespace Game.IngameUi;

/// <summary>Asks before a stage is given up.</summary>
public sealed class UIQuitGame : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("QuitBtn", static () => GameState.Instance?.QuitGame());
        AddButtonClick("GoBackBtn", Close);
    }
}
