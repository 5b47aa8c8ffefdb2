using System.Formats.Tar;
using System.IO.Compression;

namespace Tools.Pack;

/// <summary>One folder in one file, of the kind that a platform opens by itself.</summary>
internal static class Archive
{
    private const UnixFileMode Readable = UnixFileMode.UserWrite | UnixFileMode.UserRead | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
    private const UnixFileMode Runnable = Readable | UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;

    public static void Write(Platform platform, string folder)
    {
        if (platform == Platform.Windows)
        {
            ZipFile.CreateFromDirectory(folder, platform.Archive, CompressionLevel.Optimal, includeBaseDirectory: true);
            return;
        }

        // File by file: a folder made on Windows wouldn't know what may be run.
        using var packed = new GZipStream(File.Create(platform.Archive), CompressionLevel.Optimal);
        using var tar = new TarWriter(packed);
        foreach (string file in Folders.FilesBelow(folder).Order(StringComparer.Ordinal))
        {
            using FileStream bytes = File.OpenRead(Path.Combine(folder, file));
            bool runs = file == platform.Program || Path.GetExtension(file) == ".sh";
            tar.WriteEntry(new UstarTarEntry(TarEntryType.RegularFile, $"{Product.Name}/{file}") { DataStream = bytes, Mode = runs ? Runnable : Readable });
        }
    }

    /// <summary>The path of its program.</summary>
    public static string Unpack(Platform platform, string folder)
    {
        if (!File.Exists(platform.Archive))
        {
            throw new PackException($"There is no {platform.Archive}; ./pack {platform.Name} makes it.");
        }

        Directory.CreateDirectory(folder);
        if (platform == Platform.Windows)
        {
            ZipFile.ExtractToDirectory(platform.Archive, folder);
        }
        else
        {
            // With the player's own tool, which needn't forgive what ours does.
            Command.Run(new("tar", ["-xzf", platform.Archive, "-C", folder]));
        }

        return Path.Combine(folder, Product.Name, platform.Program);
    }
}
