using Art.Drawing;
using Engine.Pictures;

namespace Art;

/// <summary>Brings the atlas pages and their index up to date.</summary>
public static class ArtBuild
{
    public static void Run(Places places, InstalledPackages packages)
    {
        Directory.CreateDirectory(places.Art);
        var painter = new PicturePainter(new Icons(packages), new Lettering(Path.Combine(places.Build, "fonts")));
        ArtGroup[] groups = [.. Directory.EnumerateDirectories(Path.Combine(places.Content, "Art")).Order(StringComparer.Ordinal).Select(folder => new ArtGroup(folder, places.Art))];
        groups.AsParallel().ForAll(group => group.Build(painter));
        WriteIndex(groups, Path.Combine(places.Art, PictureTable.IndexName));
    }

    private static void WriteIndex(IEnumerable<ArtGroup> groups, string index)
    {
        string[] lines = [.. groups.SelectMany(group => File.ReadLines(group.IndexFile))];
        string? twice = lines.Where(line => !line.StartsWith("page\t", StringComparison.Ordinal))
            .CountBy(line => line[..line.IndexOf('\t')])
            .FirstOrDefault(name => name.Value > 1).Key;
        if (twice is not null)
        {
            throw new InvalidOperationException($"Two pictures are called {twice}.");
        }

        if (!File.Exists(index) || !File.ReadLines(index).SequenceEqual(lines))
        {
            File.WriteAllLines(index, lines);
        }
    }
}
