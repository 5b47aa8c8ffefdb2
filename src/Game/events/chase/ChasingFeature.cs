using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Map;

namespace Game.Events;

/// <summary>The chase.</summary>
internal sealed class ChasingFeature : Feature
{
    public override void Listen() => News.Listen<ChaseNews>(Show);

    public override void AddTo(Dump dump) => dump.Add("chase", () => ChasingManager.Instance is not { } chase ? [] : Describe(chase));

    public override void Check(ConfigCheck check)
    {
        const string File = ChasingConfig.File;
        ChasingConfig config = ChasingConfig.LoadChasingConfig();
        Season season = config.SeasonOf(Season.CommonYear);
        check.Stage(File, config.openLevel);
        check.That(season.Length > TimeSpan.Zero, $"{File}: it ends before it begins");
        for (int drawn = 0; drawn < config.randomRewards.Items.Count; drawn++)
        {
            EventRewards.Check(check, File, config.RewardWith(drawn), WeeklyEvents.Cells);
        }
    }

    private static void Show(ChaseNews news)
    {
        switch (news)
        {
            case ChaseNews.Grown:
                MapPopManager.Queue<UIChasingInfo>();
                break;
            case ChaseNews.KeyLost:
                if (!Turn())
                {
                    MapPopManager.Queue<UIChasingInfo>();
                }

                Only<MapController>.Instance?.RefreshChasingIcon();
                break;
            case ChaseNews.RewardDue:
                MapPopManager.Queue<UIChasingReward>();
                break;
            case ChaseNews.RewardMoved:
                MapPopManager.Take<UIChasingReward>();
                break;
            case ChaseNews.Over:
                MapPopManager.Take<UIChasingInfo>();
                Turn();
                Only<MapController>.Instance?.RefreshChasingIcon();
                break;
        }
    }

    /// <summary>Who has the window open sees it there, and isn't told again. False if it isn't open.</summary>
    private static bool Turn()
    {
        var open = Windows.Front as UIChasingInfo;
        open?.Turn();
        return open is not null;
    }

    private static JsonObject Describe(ChasingManager chase) => !chase.IsActive ? new() { ["active"] = false } : new()
    {
        ["active"] = true,
        ["day"] = chase.Day.LastStartDate.ToString("s"),
        ["state"] = $"{chase.State}",
        ["untold"] = $"{chase.Day.ViewState.Value}",
        ["start"] = chase.Day.StartStageId.Value,
        ["box"] = chase.BoxStage,
        ["hadBox"] = chase.Day.IsHadBox.Value,
        ["key"] = chase.KeyStage,
        ["keys"] = chase.Day.KeyGenerateTimes.Value,
        ["keyMinutes"] = (int)Math.Ceiling(chase.GetKeyActiveCountDown().TotalMinutes),
        ["winsSinceLoss"] = chase.Day.NewStageInChasing.Value,
        ["reward"] = $"{chase.GetRewardItems()}",
        ["hadBonus"] = chase.Day.IsHadBonus.Value,
    };
}
