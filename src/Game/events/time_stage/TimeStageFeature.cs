using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Map;

namespace Game.Events;

/// <summary>The three boxes that are to be reached in time.</summary>
internal sealed class TimeStageFeature : Feature
{
    private const string File = TimeStageTable.File;

    public override string? Moving => Windows.Existing<UITimeStage>() is { IsMoving: true } ? "the time stage's boxes" : null;

    public override void Listen() => News.Listen<TimeStageNews>(static _ => RefreshMarkers());

    public override void AddTo(Dump dump) => dump.Add("timeStage", () => TimeStageManager.Instance is not { } race ? [] : new JsonObject
    {
        ["active"] = race.Active,
        ["type"] = $"{race.StageType}",
        ["targets"] = string.Join(',', race.TargetStages.Select(target => target.Stage)),
        ["reached"] = race.FinishedStageIndex + 1,
        ["collected"] = race.RewardIndex + 1,
        ["hoursLeft"] = (int)Math.Ceiling(race.TimeLeft.TotalHours),
    });

    public override void Check(ConfigCheck check)
    {
        foreach ((int trigger, TimeStage[] targets) in TimeStageTable.Read())
        {
            foreach (TimeStage target in targets)
            {
                check.Goods(File, target.Rewards);
                check.That(target.Rewards.Items.Count <= TimeStageView.Cells, $"{File}: {trigger} has more rewards than the window has cells");
            }

            if (trigger != TimeStageTable.RandomRow)
            {
                int[] stages = [trigger, .. targets.Select(target => target.Stage)];
                check.Stage(File, stages[^1]);
                check.That(trigger >= TimeStageManager.FirstStage && stages.Distinct().Order().SequenceEqual(stages), $"{File}: the targets of {trigger} can't be reached in turn");
            }
        }
    }

    private static void RefreshMarkers()
    {
        if (GlobalVars.CurAppFlow == TAppFlow.Map)
        {
            foreach (TimeStage target in TimeStageManager.Instance!.TargetStages)
            {
                MapController.Instance.RefreshStage(target.Stage);
            }
        }
    }
}
