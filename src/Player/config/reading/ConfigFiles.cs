using Foundation;

namespace Game.Config;

/// <summary>
/// Finds the text of a configuration file by its name: a downloaded copy comes first, then the built-in
/// file, then the one of the player's language.
/// </summary>
public static class ConfigFiles
{
    private static readonly string[] Endings = [".txt", ".json"];

    /// <summary>The folder "content" of the game, handed in at the start.</summary>
    public static string ContentFolder { get; set; } = "content";

    /// <summary>Whether edited files may be written back: only where the game is being made.</summary>
    public static bool CanWrite { get; set; }

    public static string? Find(string name) =>
        CloudConfig.LocalMap.TryGetValue(name, out string? downloaded) ? downloaded : FindBuiltIn(name);

    /// <summary>The downloaded text if there is one, and the built-in text that serves when that one is no good.</summary>
    public static IEnumerable<string> Candidates(string name)
    {
        if (CloudConfig.LocalMap.TryGetValue(name, out string? downloaded))
        {
            yield return downloaded;
        }

        string? builtIn = FindBuiltIn(name);
        if (builtIn is null)
        {
            Log.Error("Configuration file missing", ("file", name));
        }

        yield return builtIn ?? "";
    }

    public static string? FindBuiltIn(string name)
    {
        foreach (string folder in (string[])["Config", "stages", .. LanguageFolders()])
        {
            foreach (string ending in Endings)
            {
                string path = Path.Combine(ContentFolder, folder, name + ending);
                if (File.Exists(path))
                {
                    return File.ReadAllText(path);
                }
            }
        }

        return null;
    }

    /// <summary>The file that a person means: by its path, by its name in content/stages, or by the number of a level.</summary>
    /// <param name="from">Where a path begins, if not in the current folder.</param>
    public static string? FindStage(string name, string from = "")
    {
        string stages = Path.Combine(ContentFolder, "stages");
        string[] places = [Path.Combine(from, name), Path.Combine(stages, name), Path.Combine(stages, $"{name}.txt"), Path.Combine(stages, $"Level{name}.txt")];
        return Array.Find(places, File.Exists);
    }

    public static string WritePath(string name) => Path.Combine(ContentFolder, "Config", name + ".txt");

    private static string[] LanguageFolders() => GameEnviroment.Instance.CurLanguage switch
    {
        Language.Chinese => ["Cn_Config"],
        Language.English => ["En_Config"],
        Language.Thailand => ["Th_Config", "Thailand_Config"],
        Language other => [$"{other}_Config"],
    };
}
