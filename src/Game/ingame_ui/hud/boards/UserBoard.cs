using Game.Config;

namespace Game.IngameUi;

/// <summary>The player's own page, which is about challenges and pets.</summary>
internal sealed class UserBoard(UIHud hud) : HudBoard(hud, "UserBoard", "MyInfoBtn", "UIUserInfo")
{
    protected override bool CheckOpen() => GameEnviroment.Instance is { UseChallenge: true, OpenPet: true };
}
