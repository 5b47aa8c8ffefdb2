using Game.Config;
using Game.Social;

namespace Game.IngameUi;

/// <summary>The player's own page, which is about challenges and pets.</summary>
internal sealed class UserBoard(UIHud hud) : HudBoard(hud, "UserBoard", "MyInfoBtn")
{
    public override void OnClick() => UIUserInfo.ShowDetailsByUserId("");

    protected override bool CheckOpen() => GameEnviroment.Instance is { UseChallenge: true, OpenPet: true };
}
