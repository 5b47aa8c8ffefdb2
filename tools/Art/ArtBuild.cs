using System.Collections.Concurrent;
using Art.Drawing;
using Engine.Pictures;

namespace Art;

/// <summary>Brings the atlas pages and their index up to date.</summary>
public static class ArtBuild
{
    /// <summary>False when a picture is missing because of a mistake, which is told.</summary>
    public static bool Run(string output)
    {
        Directory.CreateDirectory(output);
        var painter = new PicturePainter(new Icons(), new Lettering(Folders.Fonts));
        var mistakes = new ConcurrentDictionary<string, bool>();
        ArtGroup[] groups = [.. Directory.EnumerateDirectories(Path.Combine(Folders.Content, "Art")).Order(StringComparer.Ordinal)
            .Select(folder => new ArtGroup(folder, output, mistake => mistakes.TryAdd(mistake, true)))];
        int all = groups.AsParallel().Sum(group => group.Open()), done = 0;
        groups.AsParallel().ForAll(group => group.Paint(painter, () => Console.WriteLine($"{Interlocked.Increment(ref done)} of {all}")));
        foreach (string mistake in mistakes.Keys.Order())
        {
            Console.Error.WriteLine(mistake);
        }

        return WriteIndex(groups, Path.Combine(output, PictureTable.IndexName)) && mistakes.IsEmpty;
    }

    private static bool WriteIndex(IEnumerable<ArtGroup> groups, string index)
    {
        string[] lines = [.. groups.SelectMany(group => File.ReadLines(group.IndexFile))];
        IEnumerable<string> names = lines.Where(line => !line.StartsWith("page\t", StringComparison.Ordinal)).Select(line => line[..line.IndexOf('\t')]);
        string[] doubled = [.. names.CountBy(name => name).Where(name => name.Value > 1).Select(name => name.Key)];
        foreach (string name in doubled)
        {
            Console.Error.WriteLine($"Two pictures are called {name}.");
        }

        if (!File.Exists(index) || !File.ReadLines(index).SequenceEqual(lines))
        {
            File.WriteAllLines(index, lines);
        }

        return doubled.Length == 0;
    }
}
