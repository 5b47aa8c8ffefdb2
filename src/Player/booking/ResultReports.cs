/*
 * Turns the outcome of a try into analytics events. StageBookkeeping calls Loss for a lost try and
 * the other methods on wins, under conditions that it checks itself, so they don't test again
 * whether a win is a first one. FirstStars reads the stage counters after StageCounters.Count and
 * before StageCounters.JudgeTries, so its place in that order matters.
 */
using Game.App;
using Game.Config;
using Game.Modes;
using Game.Play;

namespace Game.Booking;

/// <summary>What analytics hear when a try is booked.</summary>
internal static class ResultReports
{
    public static void Loss(StageOutcome lost)
    {
        if (lost.Flow == TAppFlow.GameMode_Normal)
        {
            string level = $"TamsyLevel{lost.Stage:D3}";
            ReportFailure(lost, mission: level, $"NormalStage{lost.Stage:D3}", level, lost.StarsBefore);
        }
        else if (lost.IsRiddle && RiddleManager.Instance?.GetCurrentRiddleId() is { } id)
        {
            // Ids count from 1 and the list from 0; a riddle without an entry has 0 stars and
            // counts as not yet won.
            int stars = LocalUser.Current.RiddleStars.ElementAtOrDefault(id - 1);
            ReportFailure(lost, $"TamsyRiddle{id:D3}Stage{lost.Stage}", $"RiddleStage{id:D3}", $"Riddle{id}", stars);
        }

        Analytics.ResourceEvent("Sink", "Heart", 1, "GameEnd", "Heart");
    }

    /// <summary>What it took to win a stage that had no star yet.</summary>
    public static void FirstStars(StageOutcome won)
    {
        GameRuntimeStatistics play = won.Statistics;
        // Starting with 500 coins, ending with 450 and a costCoins of 30 gives 80. A balance that
        // grew by more than costCoins gives a negative number and no event.
        int spent = play.startCoins - play.endCoins + play.costCoins;
        if (spent > 0)
        {
            Analytics.DesignEvent($"NormalStage:CostCoins:{won.Stage:D3}", spent);
        }

        // The 1 is this win: 2 quits and 1 failure make 4 tries, reported as 25 percent.
        int tries = StageCounters.Record.QuitCount + StageCounters.Record.GetFailCount() + 1;
        Analytics.DesignEvent($"NormalStage:WinRate:{won.Stage:D3}", MathF.Round(1f / tries * 100, 2));
    }

    public static void Payments(StageOutcome won)
    {
        GameRuntimeStatistics play = won.Statistics;
        if (play.endPaymentCount > play.startPaymentCount)
        {
            Analytics.DesignEvent($"NormalStage:Payments:{won.Stage:D3}", play.endPayments - play.startPayments);
        }
    }

    public static void Milestone(StageOutcome won) => Analytics.AttributionEvent(won.Stage switch
    {
        1 => GameEnviroment.Instance.AttributionStage1,
        10 => GameEnviroment.Instance.AttributionStage10,
        30 => GameEnviroment.Instance.AttributionStage30,
        100 => GameEnviroment.Instance.AttributionStage100,
        _ => "",
    });

    private static void ReportFailure(StageOutcome lost, string mission, string progression, string level, int starsBefore)
    {
        Analytics.FailMission(mission, $"{lost.Reason}");
        // Losing a stage that already has stars reports just the failed mission.
        if (starsBefore == 0)
        {
            Analytics.Progression("Fail", progression, $"{lost.Reason}", lost.Statistics.useItemCount > 0 ? "UseItem" : "UnUseItem");
            Analytics.LevelEvent("fail", level);
        }
    }
}
