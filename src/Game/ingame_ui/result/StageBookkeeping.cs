/*
 * Books a decided try: HeartManager is told first, then a first win moves the player's two stage
 * counts on and saves them.
 */
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>Writes what a decided try changes for the player.</summary>
public static class StageBookkeeping
{
    public static StageOutcome Book(StageTry stage)
    {
        LocalUser user = LocalUser.Current;
        // Has to be read before the counts change. The available count stops at the last stage, so
        // there only the finished count tells a first win from a repeated one.
        bool first = stage.Game.IsWon && stage.Number == user.StageAvailableCount && user.FinishedStageCount < stage.Number;
        HeartManager.ExitStageRecoverHeart();
        if (first)
        {
            user.FinishedStageCount = stage.Number;
            user.StageAvailableCount = Math.Min(stage.Number + 1, CapsConfig.TotalStageCount);
            DB.SetInt("FinishedStageCount", user.FinishedStageCount);
            DB.SetInt("StageAvailableCount", user.StageAvailableCount);
        }

        return new StageOutcome(stage.Number, stage.Game.IsWon, first);
    }
}
