using System.Text.Json;
using Foundation;

namespace Game.Config;

/// <summary>
/// The configuration files that the server has sent, by name. They stand before the built-in ones, are
/// kept in the save and dropped with the version of the game that they were made for.
/// </summary>
public static class CloudConfig
{
    private static readonly Saved<string> Content = new("DownloadedConfigContent", "");
    private static readonly Saved<int> SavedVersion = new("DownloadedConfigVersion", 0);
    private static readonly Saved<int> SavedResources = new("DownloadedNetResource", 0);

    public static IReadOnlyDictionary<string, string> LocalMap { get; private set; } = new Dictionary<string, string>();

    /// <summary>Of the package in the save; 0 without one.</summary>
    public static int Version => SavedVersion.Value;

    /// <summary>The package whose listed files were last found complete.</summary>
    public static int ResourcesVersion { get => SavedResources.Value; set => SavedResources.Value = value; }

    /// <summary>Reads the files out of the save. What can't be read to its end is dropped whole.</summary>
    public static void Restore()
    {
        Forget();
        string stored = Content.Value;
        if (stored.Length == 0)
        {
            return;
        }

        try
        {
            Dictionary<string, string?> files = JsonSerializer.Deserialize<Dictionary<string, string?>>(ZipHelper.GZipDecompressString(stored)) ?? [];
            LocalMap = files.ToDictionary(file => file.Key, file => file.Value ?? throw new InvalidDataException($"{file.Key} has no content"));
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException or JsonException)
        {
            Log.Warning("Downloaded configuration dropped", ("reason", exception.Message));
            Drop();
        }
    }

    public static void Save(IReadOnlyDictionary<string, string> files, int version)
    {
        LocalMap = files;
        if (files.Count > 0)
        {
            Content.Value = ZipHelper.GZipCompressString(JsonSerializer.Serialize(files));
            SavedVersion.Value = version;
            Log.Info("Config file upgrage to version", ("version", version));
        }
    }

    public static void Drop()
    {
        Forget();
        Content.Delete();
        SavedVersion.Delete();
        SavedResources.Delete();
    }

    /// <summary>Lets other files stand in while something is read.</summary>
    internal static void With(IReadOnlyDictionary<string, string> files, Action read)
    {
        IReadOnlyDictionary<string, string> own = LocalMap;
        LocalMap = files;
        try
        {
            read();
        }
        finally
        {
            LocalMap = own;
        }
    }

    /// <summary>They stay in the save.</summary>
    internal static void Forget() => LocalMap = new Dictionary<string, string>();
}
