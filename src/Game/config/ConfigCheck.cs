/*
 * Loads the built-in configuration for each edition and each language, and gathers the faults as
 * text. Run listens to the log during loading, since errors are reported there, and then adds what
 * FindMisfits finds by comparing the loaded values with each other. The configuration is global
 * state: the checks see what the last load left, and the content folder stays set afterwards.
 */
using Foundation;
using Game.Shop;

namespace Game.Config;

/// <summary>
/// Reads all built-in configuration as the game does and tells what is missing or doesn't fit together.
/// For the build and the tests: a player must never meet these faults.
/// </summary>
public static class ConfigCheck
{
    /// <summary>One line a fault, with the file and the key.</summary>
    public static List<string> Run(string contentFolder)
    {
        var faults = new List<string>();
        void Listen(LogEntry entry)
        {
            if (entry.Level == LogLevel.Error)
            {
                // An entry with two values reads 'Event: name value, name value'.
                faults.Add($"{entry.Event}: {string.Join(", ", entry.Values.Select(value => $"{value.Name} {value.Value}"))}");
            }
        }

        Log.Written += Listen;
        try
        {
            ConfigFiles.ContentFolder = contentFolder;
            // Max only marks the end of the editions and is not loaded itself.
            for (SkinName edition = 0; edition < SkinName.Max; edition++)
            {
                GameEnviroment.Load(contentFolder, edition);
            }

            GameEnviroment.Load(contentFolder);
            foreach (Language language in Enum.GetValues<Language>())
            {
                GameEnviroment.Instance.CurLanguage = language;
                CapsConfig.Reload();
            }

            GameEnviroment.Load(contentFolder);
        }
        catch (Exception fault)
        {
            // Without these nothing else can be looked at.
            return [.. faults.Append(fault.Message).Distinct()];
        }
        finally
        {
            // Runs on the early return too, so that the static event doesn't keep this listener
            // and its list.
            Log.Written -= Listen;
        }

        faults.AddRange(FindMisfits().Where(fault => fault.Wrong).Select(fault => fault.What));
        // The same files can be read for several editions and languages, so a repeated fault is
        // told once.
        return [.. faults.Distinct()];
    }

    /// <summary>
    /// Each pair holds true when the rule is broken. The checks run lazily, while Run goes through
    /// them.
    /// </summary>
    private static IEnumerable<(bool Wrong, string What)> FindMisfits()
    {
        CapsConfig config = CapsConfig.Instance;
        int stages = CapsConfig.TotalStageCount;
        int areas = CapsConfig.MapAreaEndStageArray.Length;
        // The last area must end at the last stage: ends of 20 and 40 with 60 stages are a fault.
        // An empty list counts as ending at 0.
        yield return (CapsConfig.MapAreaEndStageArray.LastOrDefault() != stages, "GameConfig: MapAreaEndStage doesn't end with TotalStageCount");
        yield return (CapsConfig.MapAreaEndPoszArray.Length != areas, "BuildConfig: MapAreaEndPosZ needs a number for each area of MapAreaEndStage");
        yield return (CapsConfig.Map2FogColor.Length != 3, "GameConfig: Map2FogColor needs three numbers");
        yield return (CustomConfig.GuideRewards.Count != 3, "GameConfig: GuideRewards needs three bundles");
        yield return (CapsConfig.ChallengeReward.Length != 5 || CapsConfig.ChallengeFirstReward.Length != 5, "GameConfig: ChallengeReward and ChallengeFirstReward need five numbers");
        // The length is tested first because Max throws on an empty pool.
        yield return (config.ChallengeLeve.Exists(pool => pool.Length < 5 || pool.Max() > stages), "GameConfig: each ChallengeProgress needs at least five stages that exist");
        yield return (CustomConfig.CoinBase.Length != CustomConfig.CoinExtra.Length, "BuildConfig: CoinBase and CoinExtra need a number for each coin pack");
        int[][] ranks = [CapsConfig.ChallengeReputation, CapsConfig.ChallengeGold499, CapsConfig.ChallengeGold999, CapsConfig.ChallengeGold9999, CapsConfig.ChallengeGold99999];
        yield return (ranks.Any(rewards => rewards.Length != 11), "GameConfig: the ChallengeReward lists by rank need eleven numbers");
        // Order counts as well as completeness: if None were 3, the rows would have to be 0, 1, 2
        // exactly, and a swapped, missing or extra row is a fault.
        yield return (!CapsConfig.GameItems.Select(item => (int)item.Item).SequenceEqual(Enumerable.Range(0, (int)PurchasedItem.None)), "Items: row i must be item i, up to the last item");
        // Stages count from 1 and the keys are text, so stage 7 is looked up as "7".
        yield return (!Enumerable.Range(1, stages).All(stage => config.LevelMap.ContainsKey($"{stage}")), "LevelMap: a stage has no file");
        // Only the numbers of rows and reasons are compared here, not which reason a row belongs
        // to.
        yield return (config.HardScoresMap.Count != Enum.GetValues<HardScores>().Length, "HardScores: a reason has no row");
        yield return (config.PayScoresMap.Count != Enum.GetValues<PayScores>().Length, "PayScores: a reason has no row");
        yield return (config.PiggyConfigMap.Count != 4, "PiggyConfig: there are four piggy banks");
        // A gate at the last stage itself is a fault too: with 100 stages, 99 is the highest
        // allowed.
        yield return (CapsConfig.Blockers.Exists(gate => gate.Stage >= stages), "Blocker: a gate stands behind the last stage");
        // Lines that share a BlockStage count once, so stages 20, 20 and 40 cover two areas, not
        // three.
        yield return (CapsConfig.AreaTips.Select(line => line.BlockStage).Distinct().Count() != areas, "AreaTip: an area has no story");
    }
}
