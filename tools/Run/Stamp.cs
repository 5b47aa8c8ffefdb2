namespace Run;

/// <summary>
/// Knows whether something has to be made anew: it keeps the list of the files it was last made of, with their times.
/// Only the launcher writes it, so a build that was started by hand can't make old things look new.
/// </summary>
internal sealed class Stamp
{
    private readonly string _file;
    private readonly SortedDictionary<string, long> _times = new(StringComparer.Ordinal);

    /// <summary>Takes the times now: what changes while the work is going on counts as changed afterwards.</summary>
    public Stamp(string file, IEnumerable<string> sources)
    {
        _file = file;
        foreach (string source in sources)
        {
            _times[source] = File.GetLastWriteTimeUtc(source).Ticks;
        }
    }

    public bool IsCurrent => Kept.SequenceEqual(_times.Select(Line));

    /// <summary>
    /// A file has changed and yet is older than what was made, like a copy that was moved back. A build that only
    /// looks for newer files would miss it.
    /// </summary>
    public bool HasBackdatedSource
    {
        get
        {
            long made = File.GetLastWriteTimeUtc(_file).Ticks;
            HashSet<string> lines = [.. Kept];
            HashSet<string> known = [.. lines.Select(line => line[(line.IndexOf(' ') + 1)..])];
            return _times.Any(source => source.Value < made && known.Contains(source.Key) && !lines.Contains(Line(source)));
        }
    }

    private string[] Kept => File.Exists(_file) ? File.ReadAllLines(_file) : [];

    public void Write()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(_file)!);
        File.WriteAllLines(_file, _times.Select(Line));
    }

    /// <summary>Before work that may stop halfway: then nothing is current, whichever files come back.</summary>
    public void Erase()
    {
        if (File.Exists(_file))
        {
            File.Delete(_file);
        }
    }

    private static string Line(KeyValuePair<string, long> source) => $"{source.Value} {source.Key}";
}
