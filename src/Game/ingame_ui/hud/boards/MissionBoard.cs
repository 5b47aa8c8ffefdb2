using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>Calls when the current mission is done, and reminds who hasn't looked at it for two days.</summary>
internal sealed class MissionBoard(UIHud hud) : HudBoard(hud, "MissionBoard", "MissionBtn")
{
    public override bool Reminds => CloudLoginManager.IsSettled && MissionManager.Instance is { IsForgotten: true };

    protected override bool IsCollectable => CloudLoginManager.IsSettled && MissionManager.Instance is { IsComplete: true };

    public override void OnClick()
    {
        MissionManager.Instance?.NoteLook();
        Pulse(false);
        Account.Then(static () => Windows.Open<UIMission>());
    }

    protected override bool CheckOpen() =>
        MissionManager.Instance is not null && LocalUser.Current.StageAvailableCount >= CapsConfig.Instance.OpenMissionStageNum;
}
