using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Play;

namespace Game.Events;

/// <summary>Halloween and Christmas.</summary>
internal sealed class FestivalFeature : Feature
{
    private const int HalloweenCells = 8;
    private const int ChristmasCells = 5;

    public override void Listen() => News.Listen<FestivalNews>(Show);

    public override void AddTo(Dump dump) => dump.Add("festival", () => FestivalManager.Instance is not { } festivals ? [] : new JsonObject
    {
        ["current"] = $"{festivals.CurrentType}",
        ["entered"] = festivals.isFestivalMode,
        ["halloween"] = Describe(festivals.halloweenActivity),
        ["christmas"] = Describe(festivals.christmasActivity),
    });

    public override void AddTo(Script script, InputCommands hand) => script.Add("festival", line =>
        ScriptedStages.Replace(ScriptedStages.OfFestival, line.Word(1), line.Words.Length > 2 ? (int)Script.Number(line.Word(2)) : null));

    public override void Check(ConfigCheck check)
    {
        Check(check, FestivalType.Halloween, HalloweenCells);
        FestivalConfig christmas = Check(check, FestivalType.Christmas, ChristmasCells);

        const string Boxes = ChristmasActivity.StarsBoxTable;
        List<FestivalReward> boxes = FestivalConfig.LoadActivityRewards(Boxes, christmas.festivalName);
        CheckSteps(check, Boxes, boxes, highest: 3 * FestivalConfig.Stages, ChristmasCells);
        check.That(
            !boxes.Exists(box => christmas.rewards.Any(step => step.rewardLevel == box.rewardLevel)),
            $"{Boxes}: a box has the number of a stage's reward, and would be taken with it");
    }

    private static void Show(FestivalNews news)
    {
        if (news.Festival == FestivalType.Halloween)
        {
            Show<UIHalloweenPush>(news.IsOver);
        }
        else
        {
            Show<UIChristmasPush>(news.IsOver);
        }
    }

    private static void Show<T>(bool isOver)
        where T : UIWindow, new()
    {
        if (isOver)
        {
            MapPopManager.Take<T>();
        }
        else
        {
            MapPopManager.Invite<T>();
        }
    }

    private static FestivalConfig Check(ConfigCheck check, FestivalType type, int cells)
    {
        string file = $"{type}Activity";
        FestivalConfig config = FestivalConfig.LoadActivityConfig(file, Season.CommonYear);
        check.Stage(file, config.openLevel);
        check.That(config.season.Length > TimeSpan.Zero, $"{file}: it ends before it begins");
        check.That(config.FitsMapOf(type), $"{file}: its stages, pages or rewards aren't those that its map is drawn for");
        foreach (string[] files in config.stages)
        {
            check.That(ConfigFiles.Find(files[0]) is not null, $"{config.stageTable}: there is no stage {files[0]}");
        }

        CheckSteps(check, config.rewardTable, config.rewards, FestivalConfig.Stages, cells);
        return config;
    }

    private static void CheckSteps(ConfigCheck check, string file, IReadOnlyList<FestivalReward> steps, int highest, int cells)
    {
        check.That(steps.Zip(steps.Skip(1)).All(pair => pair.First.rewardLevel < pair.Second.rewardLevel), $"{file}: its numbers don't rise");
        foreach (FestivalReward step in steps)
        {
            check.That(step.rewardLevel <= highest, $"{file}: nobody reaches {step.rewardLevel}");
            EventRewards.Check(check, file, step.rewardItems, cells);
        }
    }

    private static JsonNode Describe(FestivalActivity? activity)
    {
        if (activity is null)
        {
            return "off";
        }

        var state = new JsonObject
        {
            ["active"] = activity.IsActive,
            ["opened"] = activity.UserOpenDate?.ToString("s") ?? "none",
            ["finished"] = activity.FinishedStageId,
            ["stage"] = activity.currentStageId,
            ["stars"] = activity.StageStars.Sum(),
            ["energy"] = activity.energy.EnergyCount,
            ["rewardsTaken"] = activity.rewards.Count(reward => reward.HadReward),
        };
        if (activity is ChristmasActivity christmas)
        {
            state["lives"] = christmas.EnergyCount;
            state["boxesTaken"] = christmas.starsBox.Count(box => box.HadReward);
        }

        return state;
    }
}
