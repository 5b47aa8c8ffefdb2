/*
 * Lets scripts read the last outcome, the counts of losses and the record of each available stage,
 * and answers stage news. AddTo registers functions rather than values, so an entry is worked out
 * when it is called for. Show refreshes the map after a win and ends a visible lesson step on
 * other news.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Booking;
using Game.Config;
using Game.Map;
using Game.Play;

namespace Game.IngameUi;

/// <summary>What scripts can read of the last result, and of what results have left in the save.</summary>
internal sealed class ResultFeature : Feature
{
    /// <summary>
    /// Null as soon as the result has played to its end or another window is in front.
    /// </summary>
    public override string? Moving => Windows.Front is UIRetry { IsPlaying: true } ? "the result" : null;

    public override void Listen() => News.Listen<StageNews>(Show);

    public override void AddTo(Dump dump)
    {
        // "none" covers both a missing try and one that has no outcome yet.
        dump.Add("outcome", () => StageTry.Current?.End.Outcome is { } outcome ? Describe(outcome) : "none");
        dump.Add("losses", () => new JsonObject { ["inARow"] = StageCounters.LossesInARow.Value, ["total"] = GlobalVars.TotalFailedCount });
        dump.Add("lessonsFinished", () => LocalUser.Current.StageFTUEFinished);
        // Keys are stage numbers, counted from 1 up to the newest available stage.
        dump.Add("stages", () => new JsonObject(Enumerable.Range(1, LocalUser.Current.StageAvailableCount)
            .Select(stage => KeyValuePair.Create<string, JsonNode?>($"{stage}", Describe(stage)))));
    }

    private static void Show(StageNews news)
    {
        if (news == StageNews.Won)
        {
            Only<MapController>.Instance?.RefreshStage(GlobalVars.CurStageNum);
        }
        else if (Windows.IsVisible<UIFTUE>())
        {
            Windows.Get<UIFTUE>().EndFTUEStep();
        }
    }

    private static JsonObject Describe(StageOutcome outcome) => new()
    {
        ["won"] = outcome.IsWon,
        ["first"] = outcome.IsFirstWin,
        ["reason"] = $"{outcome.Reason}",
        ["score"] = outcome.Score,
        ["stars"] = outcome.Stars,
        ["hint"] = outcome.Hint,
    };

    private static JsonNode Describe(int stage)
    {
        LocalUser user = LocalUser.Current;
        // Stage 1 is at index 0. A stage beyond the end of a list gets fresh statistics and
        // default stars and score, so reading one that was never played doesn't fail.
        JsonNode record = JsonSerializer.SerializeToNode(user.GameStatistics?.Stages.ElementAtOrDefault(stage - 1) ?? new StageStatistics())!;
        record["stars"] = user.StageStars.ElementAtOrDefault(stage - 1);
        record["score"] = user.StageScores.ElementAtOrDefault(stage - 1);
        return record;
    }
}
