/*
 * Reports the start and the win of a try, to analytics in the normal mode and to the riddle
 * manager in the riddle mode; in other flows neither is told.
 */
using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Play;

/// <summary>What analytics hear of the start of a try and of its win. A loss is reported where it is booked.</summary>
internal static class StageReports
{
    private const string RegisteredKey = "Track_Registation";

    public static void Begun(StageTry stage)
    {
        if (LocalUser.Current.StageAvailableCount == 1)
        {
            DB.SetInt(RegisteredKey, 1);
        }

        if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Riddle)
        {
            RiddleManager.Instance?.StatisticsGameBegin();
        }
        else if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal)
        {
            // Stage numbers start at one and the list at zero. A stage beyond the end of the list
            // reads as 0 stars, so its start is reported too.
            if (LocalUser.Current.StageStars.ElementAtOrDefault(stage.Number - 1) == 0)
            {
                Analytics.Progression("Start", ProgressionOf(stage));
                Analytics.LevelEvent("start", LevelOf(stage), stage.Number);
            }

            Analytics.BeginMission(LevelOf(stage));
        }
    }

    /// <summary>
    /// Unlike the start events, a win in the normal mode is reported whether or not the stage had
    /// stars before.
    /// </summary>
    public static void Won(StageTry stage)
    {
        if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Riddle)
        {
            RiddleManager.Instance?.StatisticsGameCompleted(stage.Statistics.useItemCount > 0, stage.Game.Score);
        }
        else if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal)
        {
            Analytics.CompleteMission(LevelOf(stage));
            Analytics.Progression("Complete", ProgressionOf(stage), stage.Statistics.useItemCount > 0 ? "UseItem" : "UnUseItem", score: stage.Game.Score);
            Analytics.LevelEvent("complete", LevelOf(stage), stage.Number);
        }
    }

    /// <summary>
    /// Pads to three digits: stage 7 gives NormalStage007, while 1234 keeps its four.
    /// </summary>
    private static string ProgressionOf(StageTry stage) => $"NormalStage{stage.Number:D3}";

    private static string LevelOf(StageTry stage) => $"TamsyLevel{stage.Number:D3}";
}
