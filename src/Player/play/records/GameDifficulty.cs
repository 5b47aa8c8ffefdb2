using Game.App;
using Game.Config;

namespace Game.Play;

/// <summary>How much easier a range of stages drops after so many failures.</summary>
/// <param name="DropAmplification">In percent.</param>
public sealed record GameDifficulty(int StartLevel, int EndLevel, int FaileCount, float DropAmplification)
{
    /// <summary>The share for the stage that is loaded; only the newest stage of the map has one. No rule asks for it.</summary>
    public static float OfCurrentStage()
    {
        int stage = GlobalVars.CurStageData?.LoadedStageNum ?? 0;
        if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Challenge || stage != LocalUser.Current.StageAvailableCount)
        {
            return 0;
        }

        int failures = LocalUser.Current.GameStatistics?.GetStageStatistics().GetFailCount() ?? 0;
        GameDifficulty? band = CapsConfig.GameDifficultys.Find(row => row.StartLevel <= stage && stage <= row.EndLevel && row.FaileCount <= failures);
        return (band?.DropAmplification ?? 0) / 100;
    }
}
