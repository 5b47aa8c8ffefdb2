using Foundation;

namespace Backend;

/// <summary>Finds the operators' files: in the backend's own folder first, then among the game's content. What can't be read counts as absent.</summary>
internal sealed class OperatorFiles(string ownFolder, OperatorFolders content)
{
    private static readonly Dictionary<string, string> ContentTypes = new(StringComparer.OrdinalIgnoreCase)
    {
        [".png"] = "image/png",
        [".jpg"] = "image/jpeg",
        [".jpeg"] = "image/jpeg",
        [".gif"] = "image/gif",
    };

    public string? ReadText(string name) => Read(File.ReadAllText, Path.Combine(ownFolder, name), Path.Combine(content.Cloud, name));

    /// <summary>One of the game's own tables, so that there is no second copy to keep up.</summary>
    public string? ReadTable(string name) => Read(
        File.ReadAllText,
        [.. from folder in new[] { ownFolder, content.Config } from ending in new[] { ".txt", ".json" } select Path.Combine(folder, name + ending)]);

    public T? ReadJson<T>(string name)
        where T : JsonNode
    {
        if (ReadText(name) is not { } text)
        {
            return null;
        }

        var json = JsonText.ParseHandWritten(text) as T;
        if (json is null)
        {
            Log.Warning("A file of the operators is broken", ("file", name));
        }

        return json;
    }

    public Body? ReadPublished(string name) =>
        Read(File.ReadAllBytes, Path.Combine(ownFolder, "Files", name), Path.Combine(content.Cloud, "Files", name)) is { } bytes
            ? new Body(ContentTypes.GetValueOrDefault(Path.GetExtension(name), Body.AnyType), bytes)
            : null;

    /// <summary>The names of all that stands in a folder, in either place.</summary>
    public IEnumerable<string> List(string folder) =>
        new[] { ownFolder, content.Cloud }
            .Select(top => Path.Combine(top, folder))
            .Where(Directory.Exists)
            .SelectMany(path => Directory.EnumerateFileSystemEntries(path, "*", new EnumerationOptions()))
            .Select(path => Path.Combine(folder, Path.GetFileName(path)))
            .Distinct()
            .Order(StringComparer.Ordinal);

    private static T? Read<T>(Func<string, T> read, params string[] paths)
        where T : class
    {
        string? path = paths.FirstOrDefault(File.Exists);
        try
        {
            return path is null ? null : read(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning("A file of the operators can't be read", ("file", Path.GetFileName(path)), ("reason", exception.Message));
            return null;
        }
    }
}
