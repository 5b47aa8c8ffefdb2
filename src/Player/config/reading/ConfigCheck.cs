using Foundation;

namespace Game.Config;

/// <summary>
/// Reads all configuration as the game does and tells what is missing or doesn't fit together.
/// For the build, the tests and downloaded packages: a player must never meet these faults.
/// </summary>
/// <param name="hasPicture">Whether there is a picture of this name.</param>
public sealed class ConfigCheck(Texts texts, Func<string, bool> hasPicture)
{
    private readonly List<string> _faults = [];

    /// <summary>One line a fault, with the file and the key. An error that is logged meanwhile is one too.</summary>
    /// <param name="more">Checks what the features bring.</param>
    public List<string> Run(string contentFolder, Action<ConfigCheck> more)
    {
        Collect(() => ReadEachEditionAndLanguage(contentFolder), more);
        return [.. _faults.Distinct()];
    }

    /// <summary>The same for the running game, as it would be with these files before the built-in ones. It stays as it is.</summary>
    public List<string> Try(IReadOnlyDictionary<string, string> files, Action<ConfigCheck> more)
    {
        CapsConfig.KeepThrough(() => CloudConfig.With(files, () => Collect(CapsConfig.Reload, more)));
        return [.. _faults.Distinct()];
    }

    /// <param name="fault">Begins with the name of the file.</param>
    public void That(bool holds, string fault)
    {
        if (!holds)
        {
            _faults.Add(fault);
        }
    }

    public void Text(string file, string key) => That(texts.Has(key, nameof(Language.English)), $"{file}: there is no text {key}");

    public void Picture(string file, string name) => That(hasPicture(name), $"{file}: there is no picture {name}");

    public void Stage(string file, int number) => That(number >= 1 && number <= CapsConfig.TotalStageCount, $"{file}: there is no stage {number}");

    public void Item(string file, int number) => That(number >= 0 && number < CapsConfig.GameItems.Count, $"{file}: there is no item {number}");

    private void Collect(Action read, Action<ConfigCheck> more)
    {
        _faults.Clear();
        Log.Written += Listen;
        try
        {
            read();
            CheckTables();
            more(this);
        }
        catch (Exception fault)
        {
            _faults.Add(fault.Message);
        }
        finally
        {
            Log.Written -= Listen;
        }
    }

    private void ReadEachEditionAndLanguage(string contentFolder)
    {
        ConfigFiles.ContentFolder = contentFolder;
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

    private void Listen(LogEntry entry) =>
        That(entry.Level != LogLevel.Error, $"{entry.Event}: {string.Join(", ", entry.Values.Select(value => $"{value.Name} {value.Value}"))}");

    private void CheckTables()
    {
        CapsConfig config = CapsConfig.Instance;
        int stages = CapsConfig.TotalStageCount;
        int areas = CapsConfig.MapAreaEndStageArray.Length;
        That(CapsConfig.MapAreaEndStageArray.LastOrDefault() == stages, "GameConfig: MapAreaEndStage doesn't end with TotalStageCount");
        That(CapsConfig.MapAreaEndPoszArray.Length == areas, "BuildConfig: MapAreaEndPosZ needs a number for each area of MapAreaEndStage");
        That(CapsConfig.Map2FogColor.Length == 3, "GameConfig: Map2FogColor needs three numbers");
        That(CustomConfig.GuideRewards.Count == 3, "GameConfig: GuideRewards needs three bundles");
        That(Enumerable.Range(1, stages).All(stage => config.LevelMap.ContainsKey($"{stage}")), "LevelMap: a stage has no row");
        foreach (LevelMapItem level in config.LevelMap.Values)
        {
            That(ConfigFiles.Find(level.fileName) is not null, $"LevelMap: there is no file {level.fileName}");
        }

        That(config.HardScoresMap.Count == Enum.GetValues<HardScores>().Length, "HardScores: a reason has no row");
        That(config.PayScoresMap.Count == Enum.GetValues<PayScores>().Length, "PayScores: a reason has no row");
        That(CapsConfig.Blockers.TrueForAll(gate => gate.Stage < stages), "Blocker: a gate stands behind the last stage");
        foreach (BigGridPicture block in config.BigGridPictures.Values)
        {
            Picture("BigGrids", block.SpriteName);
            Picture("BigGrids", block.EditImg);
        }
    }
}
