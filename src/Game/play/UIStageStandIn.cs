using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Play;

/// <summary>Plays a stage's part until there are stages: it can be won or left.</summary>
public sealed class UIStageStandIn : UIWindow
{
    private Label _stageLabel = null!;

    public override void OnCreate()
    {
        _stageLabel = GetChildComponent<Label>("StageLabel");
        AddButtonClick("WonBtn", Win);
        AddButtonClick("BackBtn", GlobalVars.GotoMap);
    }

    public override void OnShow() => _stageLabel.Write($"{GlobalVars.CurStageNum}");

    private static void Win()
    {
        LocalUser user = LocalUser.Current;
        user.FinishedStageCount = Math.Max(user.FinishedStageCount, GlobalVars.CurStageNum);
        user.StageAvailableCount = Math.Min(user.FinishedStageCount + 1, CapsConfig.TotalStageCount);
        DB.SetInt("FinishedStageCount", user.FinishedStageCount);
        DB.SetInt("StageAvailableCount", user.StageAvailableCount);
        GlobalVars.GotoMap();
    }
}
