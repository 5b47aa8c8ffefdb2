using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>Calls when the current mission is done.</summary>
internal sealed class MissionBoard(UIHud hud) : HudBoard(hud, "MissionBoard", "MissionBtn", "UIMission")
{
    protected override bool IsCollectable =>
        CloudLoginManager.IsSettled
        && MissionManager.Instance is { } missions && missions.MissionAvailable()
        && missions.GetCurMissionProgress() >= missions.GetCurMissionTargetProgress();

    public override void OnClick()
    {
        DB.SetInt("MissionBtnLastClickDay", GlobalVars.TimeNow.DayOfYear);
        Pulse(false);
        Account.Then(base.OnClick);
    }

    protected override bool CheckOpen() => LocalUser.Current.StageAvailableCount >= CapsConfig.Instance.OpenMissionStageNum;
}
