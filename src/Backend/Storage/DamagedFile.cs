using Foundation;

namespace Backend;

/// <summary>Nothing is thrown away: what can't be used stays beside its successor under another name.</summary>
internal static class DamagedFile
{
    /// <param name="companions">Endings of the files that belong to it.</param>
    public static void SetAside(string path, Clock clock, params string[] companions)
    {
        string name = $"{Path.ChangeExtension(path, null)}-damaged-{clock.Utc:yyyyMMdd-HHmmss}";
        string aside = name + Path.GetExtension(path);
        for (int i = 2; File.Exists(aside); i++)
        {
            aside = $"{name}-{i}{Path.GetExtension(path)}";
        }

        foreach (string ending in companions.Append("").Where(ending => File.Exists(path + ending)))
        {
            File.Move(path + ending, aside + ending, overwrite: true);
        }

        Log.Warning("A file of the backend was damaged", ("kept as", Path.GetFileName(aside)));
    }
}
