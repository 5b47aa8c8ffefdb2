using Engine.Device;
using Engine.Pictures;
using Engine.Sound;
using Raylib_cs;

namespace Tools.Pack;

/// <summary>What the game reads while it runs, under the same paths as in the repository, with pictures and sounds made small.</summary>
internal static class GameData
{
    private const string Art = "build/art";
    private const string Fonts = "build/fonts";
    private const string Sound = "build/sound";
    private const int WindowIconSize = 256;

    /// <summary>Of the content, only the build reads these.</summary>
    private static readonly string[] Sources = ["Art/", "Sound/", "package", "WordList", "WholeWords"];

    /// <summary>How the names of the pages begin that are shown up to the title. They stay raw, or the start would wait for them.</summary>
    private static readonly string[] FirstPages = ["start-", "scenes-SceneBay", "title-", "ui-", "login-", "network-", "items-", "particles-", $"names-NameBoard{Product.Name}"];

    public static void Write(string folder, AppIcon icon)
    {
        Folders.Copy("content", Path.Combine(folder, "content"), file => !Sources.Any(file.StartsWith) && Path.GetExtension(file) != ".md");
        Folders.Copy(Fonts, Path.Combine(folder, Fonts));
        File.WriteAllBytes(Path.Combine(folder, "icon.png"), icon.ToPng(WindowIconSize));
        PackPictures(folder);
        PackSounds(folder);
    }

    private static void PackPictures(string folder)
    {
        File.Copy(Path.Combine(Art, PictureTable.IndexName), Folders.Place(folder, Art, PictureTable.IndexName));
        PicturePage[] pages = [.. PictureTable.Load(Art).All.Select(picture => picture.Page!).Distinct()];
        Parallel.ForEach(pages, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, page =>
        {
            string raw = Path.Combine(Art, page.Name + ".rgba");
            if (FirstPages.Any(page.Name.StartsWith))
            {
                File.Copy(raw, Path.Combine(folder, raw));
            }
            else
            {
                PackedPage.Write(Path.Combine(folder, Art, page.Name + PackedPage.Extension), page.Width, page.Height, File.ReadAllBytes(raw));
            }
        });
    }

    private static void PackSounds(string folder)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        foreach (string file in Folders.FilesBelow(Sound, "*.wav"))
        {
            // From here, since the library knows only some of the letters that a whole path may have.
            string packed = Path.GetRelativePath(".", Folders.Place(folder, Sound, Path.ChangeExtension(file, SoundPlayer.PackedExtension)));
            Wave wave = Raylib.LoadWave(Path.Combine(Sound, file));
            if (!Raylib.IsWaveValid(wave) || !Raylib.ExportWave(wave, packed))
            {
                throw new PackException($"The sound {file} can't be packed.");
            }

            Raylib.UnloadWave(wave);
        }
    }
}
