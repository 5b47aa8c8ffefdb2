/*
 * Indexes every installed .ttf by its bare file name, then copies those that the table names into
 * the fonts folder. The packages must be in place before Copy runs, as it only reads them.
 */
namespace Art;

/// <summary>Copies the font files that the table of fonts names out of their packages.</summary>
public static class FontFiles
{
    public static void Copy()
    {
        Directory.CreateDirectory(Folders.Fonts);
        // ToDictionary throws if two packages hold a file of the same name.
        Dictionary<string, FileInfo> installed = new DirectoryInfo(Path.Combine(Folders.Packages, "@expo-google-fonts"))
            .EnumerateFiles("*.ttf", SearchOption.AllDirectories)
            .ToDictionary(file => file.Name);
        foreach (string name in Named(Path.Combine(Folders.Content, "fonts.txt")))
        {
            if (!installed.TryGetValue(name, out FileInfo? source))
            {
                throw new FileNotFoundException($"content/fonts.txt names {name}, which no installed package holds.");
            }

            var copy = new FileInfo(Path.Combine(Folders.Fonts, name));
            // Equal length counts as unchanged, so a later run writes only what is new.
            if (!copy.Exists || copy.Length != source.Length)
            {
                source.CopyTo(copy.FullName, overwrite: true);
            }
        }
    }

    /// <summary>
    /// The first word of a line is no file name: "a b.ttf c.ttf" gives b.ttf and c.ttf.
    /// </summary>
    private static IEnumerable<string> Named(string table) => File.ReadLines(table)
        .Where(line => !line.StartsWith('#'))
        .SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Skip(1))
        .Distinct();
}
