/*
 * Connects the riddles to the dump, the news and the config check. Check walks the tables and puts
 * their rules to ConfigCheck, with CheckBoxes taking a riddle's rewards. The dump goes through two
 * Describe methods, one for the manager and one for a single riddle. Moving names the seal while
 * UIRiddle celebrates a win, and is null otherwise.
 */
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Modes;

/// <summary>The riddles: what scripts can read of them, and what their tables must hold.</summary>
internal sealed class RiddleFeature : Feature
{
    private const string File = RiddleData.File;
    private const int StarsOfStage = 3;

    /// <summary>As many as the window of an opened box can show.</summary>
    private const int MostEntriesOfBox = 3;

    /// <summary>As many as the bar below a riddle can show.</summary>
    private const int MostEntriesOfRiddle = 8;

    public override string? Moving => Windows.Existing<UIRiddle>() is { IsPassing: true } ? "a riddle's seal" : null;

    public override void Listen() => News.Listen<RiddleNews>(RiddleEntry.Show);

    public override void AddTo(Dump dump) => dump.Add("riddles", () => RiddleManager.Instance is { } riddles ? Describe(riddles) : "none");

    public override void Check(ConfigCheck check)
    {
        check.That(RiddleRuleData.Load().Count == RiddleManager.BOX_NUM, $"{RiddleRuleData.File}: each kind of box needs one row");
        check.That(CapsConfig.RiddleBoxOpenTime.Length == RiddleManager.BOX_NUM, "GameConfig: RiddleBoxOpenTime needs a number for each kind of box");

        List<RiddleData> riddles = RiddleData.Load();
        // Upper bound of what a player can earn: three stars for a stage plus the most a riddle
        // gives. 100 stages alone would make 300.
        int mostStars = (StarsOfStage * CapsConfig.TotalStageCount) + (RiddleStatus.MostStars * riddles.Count);
        // Compares neighbours, and strictly: two riddles unlocked by the same stage fail too. An
        // empty or single-row table passes.
        check.That(riddles.Zip(riddles.Skip(1)).All(pair => pair.First.unlockStage < pair.Second.unlockStage), $"{File}: the riddles don't arrive in their order");
        foreach (RiddleData riddle in riddles)
        {
            string row = $"{File}: riddle {riddle.level}";
            check.Text(File, riddle.NameKey);
            check.Stage(File, riddle.unlockStage);
            check.That(riddle.mapIndex == MapAreas.IndexOf(riddle.unlockStage), $"{row} doesn't stand in the area of its stage");
            // The highest threshold stands for the others, since it is the hardest to reach.
            check.That(riddle.unlockStars.Max() <= mostStars, $"{row} wants more stars than can be earned");
            CheckBoxes(check, row, riddle.rewards);
            foreach (int id in Enumerable.Range(1, RiddleManager.LEVEL_NUM).Select(new Riddle(riddle).StageId))
            {
                check.That(ConfigFiles.Find($"RiddleLevel{id}") is not null, $"{row} has no file RiddleLevel{id}");
            }
        }
    }

    private static void CheckBoxes(ConfigCheck check, string row, GameRewards[] boxes)
    {
        // Both limits are needed: four boxes of 3 entries pass the first, but their 12 together
        // exceed 8. Boxes of 1, 2, 2 and 3 just fit.
        RewardValue[] entries = [.. boxes.SelectMany(box => box.Items)];
        check.That(boxes.All(box => box.Items.Count is >= 1 and <= MostEntriesOfBox), $"{row} has a box without 1 to {MostEntriesOfBox} entries");
        check.That(entries.Length <= MostEntriesOfRiddle, $"{row} has more than {MostEntriesOfRiddle} entries");
        check.That(entries.All(entry => entry.Value > 0 && entry.Picture.Length > 0), $"{row} has an entry that gives nothing");
    }

    /// <summary>
    /// The riddles become properties named by their numbers, beside the three about the whole.
    /// </summary>
    private static JsonObject Describe(RiddleManager riddles) => new(riddles.Riddles.Select(riddle => KeyValuePair.Create($"{riddle.Number}", (JsonNode?)Describe(riddle))))
    {
        ["open"] = riddles.CurStageNum,
        ["stage"] = riddles.GetCurrentRiddleId(),
        ["boxWaits"] = riddles.HasAvailableBox(),
    };

    /// <summary>
    /// minutesLeft is rounded up, so 61 seconds read as 2 and the last second still as 1.
    /// </summary>
    private static JsonObject Describe(Riddle riddle) => new()
    {
        ["state"] = $"{riddle.State}",
        ["passed"] = riddle.Passed,
        ["stars"] = riddle.Status.StarSum,
        ["boxes"] = riddle.BoxStep,
        ["minutesLeft"] = (int)Math.Ceiling(riddle.SecondsLeft / 60.0),
        ["cuts"] = riddle.Cuts,
    };
}
