/*
 * Turns a try into its outcome in three steps: judged from the game's figures, booked by
 * StageBookkeeping, then given a hint.
 */
using Game.Board;
using Game.Booking;
using Game.Play;

namespace Game.IngameUi;

/// <summary>Takes from a try what its booking needs to know, and has it booked.</summary>
internal static class TryBooking
{
    public static StageOutcome Book(StageTry stage)
    {
        BoardGame game = stage.Game;
        StageOutcome outcome = StageOutcome.Judge(stage.Number, game.FailReason, game.Score, game.Stars) with
        {
            Goals = GoalResult.AllOf(game.Area),
            Statistics = stage.Statistics,
        };
        outcome = StageBookkeeping.RefreshData(outcome);
        bool leftFreeItem = stage.FreeItems is { GetFreeItemCount: > 0, IsFreeItemUsed: false };
        // Comes last because the hint is chosen from the booked outcome. Free items count as left
        // only if there were some and none was used.
        return outcome with { Hint = LossHints.Choose(outcome, game.Area.Stage, leftFreeItem) };
    }
}
