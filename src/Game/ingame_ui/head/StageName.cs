using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Modes;

namespace Game.IngameUi;

/// <summary>What the stage in play is called: its number on the map, in a festival or in a riddle.</summary>
public static class StageName
{
    public static void WriteTo(Label label)
    {
        if (GlobalVars.IsInRiddles)
        {
            label.Key = $"RiddleLevel{RiddleManager.Instance?.CurSubLevel ?? 1}";
        }
        else if (FestivalManager.Instance is { isFestivalMode: true } festival)
        {
            label.SetKey("UILevel", festival.GetCurrentStageId());
        }
        else
        {
            string numerals = GameEnviroment.Instance.CurLanguage == Language.Chinese ? StringHelper.GetChineseNumber(GlobalVars.CurStageNum) : "";
            label.SetKey("UILevel", numerals.Length > 0 ? numerals : GlobalVars.CurStageNum);
        }
    }
}
