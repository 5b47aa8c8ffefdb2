using Game.Board;
using Game.Config;
using Game.Play;

namespace Game.IngameUi;

/// <summary>What the build demands of a built-in lesson. That of a stage is played through on the stage itself.</summary>
internal sealed class LessonCheck(ConfigCheck check, string file)
{
    private const string Prefix = "FTUE";

    public static void CheckAll(ConfigCheck check)
    {
        foreach (string path in Directory.GetFiles(Path.Combine(ConfigFiles.ContentFolder, "Config"), $"{Prefix}*.txt"))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            StageData? stage = int.TryParse(name[Prefix.Length..].TrimEnd('B'), out int number) ? StageLoader.LoadStage(number) : null;
            new LessonCheck(check, name).Check(ConfigFiles.Find(name)!, stage);
        }
    }

    /// <param name="stage">None for a lesson of the map.</param>
    public void Check(string text, StageData? stage)
    {
        Dictionary<int, List<FTUEData>> steps = LessonFile.Read(text, file);
        foreach ((int step, List<FTUEData> items) in steps)
        {
            That(!items.SkipLast(1).Any(item => item.HasSwap), $"the swap of step {step} isn't its last line");
            That(items[^1].HasSwap || step == steps.Keys.Max(), $"step {step} has no swap, so the lesson ends there");
            items.ForEach(item => CheckItem(item, stage));
        }

        List<(int Step, FTUEData Item)> swaps = [.. steps.Where(step => step.Value[^1].HasSwap).Select(step => (step.Key, step.Value[^1])).OrderBy(swap => swap.Key)];
        if (swaps.Count > 0)
        {
            CheckSwaps(swaps, stage);
        }
    }

    private void CheckItem(FTUEData item, StageData? stage)
    {
        check.Text(file, item.dialog);
        if (item.pic != FTUEData.None)
        {
            check.Picture(file, item.pic);
        }

        foreach (Position cell in item.highLightPosList)
        {
            That(stage is not null && GameArea.CheckPosAvailable(cell) && stage.GridData[cell] != GridFlag.None, $"there is no cell {cell}");
        }
    }

    private void CheckSwaps(List<(int Step, FTUEData Item)> swaps, StageData? stage)
    {
        if (stage is not { Seed: not 0 })
        {
            That(false, "a swap needs a stage with a fixed seed");
            return;
        }

        BoardGame? game = new(stage, stage.Seed, CapsConfig.Instance.BoardSettings, new PlayerValues { HasLesson = true });
        game.Start();
        for (int used = 0; used < swaps.Count && game is not null; used++)
        {
            (int step, FTUEData item) = swaps[used];
            game = step == used ? TaughtSwap.Try(game, item) : null;
            That(game is not null, step == used ? $"the swap of step {step} can't be made" : $"the swap of step {step} follows one that isn't taught");
        }
    }

    private void That(bool holds, string fault) => check.That(holds, $"{file}: {fault}");
}
