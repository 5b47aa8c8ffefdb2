using System.Collections.Concurrent;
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
        var mistakes = new ConcurrentDictionary<string, bool>();
        groups.AsParallel().ForAll(group => group.Build(painter, mistake => mistakes.TryAdd(mistake, true)));
        foreach (string mistake in mistakes.Keys.Order())
        {
            Console.Error.WriteLine(mistake);
        }

        WriteIndex(groups, Path.Combine(places.Art, PictureTable.IndexName));
    }

    private static void WriteIndex(IEnumerable<ArtGroup> groups, string index)
    {
        string[] lines = [.. groups.SelectMany(group => File.ReadLines(group.IndexFile))];
        IEnumerable<string> names = lines.Where(line => !line.StartsWith("page\t", StringComparison.Ordinal)).Select(line => line[..line.IndexOf('\t')]);
        foreach (string name in names.CountBy(name => name).Where(name => name.Value > 1).Select(name => name.Key))
        {
            Console.Error.WriteLine($"Two pictures are called {name}.");
        }

        if (!File.Exists(index) || !File.ReadLines(index).SequenceEqual(lines))
        {
            File.WriteAllLines(index, lines);
        }
    }
}
