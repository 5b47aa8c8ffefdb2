using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>Calls when the current mission is done, and reminds who hasn't looked at it for two days.</summary>
internal sealed class MissionBoard : HudBoard
{
    private const string LastClickKey = "MissionBtnLastClickDay";
    private const int DaysUntilReminder = 2;

    public MissionBoard(UIHud hud)
        : base(hud, "MissionBoard", "MissionBtn") => DB.SetInt(LastClickKey, DB.GetInt(LastClickKey, Today));

    public override bool Reminds =>
        CloudLoginManager.IsSettled && MissionManager.Instance?.MissionAvailable() == true && Math.Abs(Today - DB.GetInt(LastClickKey)) >= DaysUntilReminder;

    protected override bool IsCollectable => CloudLoginManager.IsSettled && MissionManager.Instance is { IsComplete: true };

    private static int Today => GlobalVars.TimeNow.DayOfYear;

    public override void OnClick()
    {
        DB.SetInt(LastClickKey, Today);
        Pulse(false);
        Account.Then(static () => Windows.Open<UIMission>());
    }

    protected override bool CheckOpen() =>
        MissionManager.Instance is not null && LocalUser.Current.StageAvailableCount >= CapsConfig.Instance.OpenMissionStageNum;
}
