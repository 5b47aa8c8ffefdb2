using Game.Config;

namespace Tools.Pack;

/// <summary>The game that is packed: the edition that the environment names.</summary>
internal static class Product
{
    static Product() => GameEnviroment.Load(ConfigFiles.ContentFolder, null);

    public static string Name => GameEnviroment.Instance.CurSkin.ToString();

    public static string Version => GameEnviroment.Instance.VersionString;

    /// <summary>One of the texts in tools/Pack/files, with name and version filled in.</summary>
    public static string Fill(string file) => File.ReadAllText(Path.Combine("tools/Pack/files", file)).Replace("{name}", Name).Replace("{version}", Version);
}
