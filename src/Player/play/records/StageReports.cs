/*
 * Sends the start and the win of a try to analytics, chosen by the current mode: a riddle reports
 * through its manager, a normal stage through Analytics, and other modes send neither. Both ends
 * build their names with the same two helpers, so a start and its win carry the same name.
 */
using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Play;

/// <summary>What analytics hear of the start of a try and of its win. A loss is reported where it is booked.</summary>
internal static class StageReports
{
    private static readonly Saved<bool> IsRegistered = new("Track_Registation", false);

    public static void Begun(int stage)
    {
        if (LocalUser.Current.StageAvailableCount == 1)
        {
            IsRegistered.Value = true;
        }

        if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Riddle)
        {
            RiddleManager.Instance?.StatisticsGameBegin();
        }
        else if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal)
        {
            // Stage 5 reads index 4; a list too short for it gives 0, like a stage without stars.
            // Stages that have stars skip these two events, but their mission still begins below.
            if (LocalUser.Current.StageStars.ElementAtOrDefault(stage - 1) == 0)
            {
                Analytics.Progression("Start", ProgressionOf(stage));
                Analytics.LevelEvent("start", LevelOf(stage), stage);
            }

            Analytics.BeginMission(LevelOf(stage));
        }
    }

    public static void Won(int stage, int score, bool usedItem)
    {
        if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Riddle)
        {
            RiddleManager.Instance?.StatisticsGameCompleted(usedItem, score);
        }
        else if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal)
        {
            Analytics.CompleteMission(LevelOf(stage));
            Analytics.Progression("Complete", ProgressionOf(stage), usedItem ? "UseItem" : "UnUseItem", score: score);
            Analytics.LevelEvent("complete", LevelOf(stage), stage);
        }
    }

    /// <summary>
    /// Pads to three digits, so 7 becomes 007, while 1234 stays whole.
    /// </summary>
    private static string ProgressionOf(int stage) => $"NormalStage{stage:D3}";

    private static string LevelOf(int stage) => $"TamsyLevel{stage:D3}";
}
