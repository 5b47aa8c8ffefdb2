using Engine.Pictures;
using Game.Config;

namespace Game.Tests;

/// <summary>What ./test has built before. Without it only the sizes of things differ, and nothing can be heard.</summary>
internal static class BuiltContent
{
    public static string Sound => Path.Combine(ConfigFiles.ContentFolder, "../build/sound");

    private static string Art => Path.Combine(ConfigFiles.ContentFolder, "../build/art");

    public static PictureTable LoadPictures() =>
        Directory.Exists(Art) ? PictureTable.Load(Art) : new PictureTable(new Dictionary<string, Picture>());

    /// <summary>Whether an error only says that something wasn't built.</summary>
    public static bool Explains(string error) =>
        (!Directory.Exists(Art) && error.StartsWith("picture missing", StringComparison.Ordinal))
        || (!Directory.Exists(Sound) && error.Contains("can't be played", StringComparison.Ordinal));
}
