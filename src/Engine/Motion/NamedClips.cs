/*
 * Reads the built-in clip list once into a table that ignores case, from which Get and Names
 * serve. A line that isn't indented opens a clip and the indented lines after it add its tracks,
 * so the order of lines matters.
 */
namespace Engine.Motion;

/// <summary>The clips of content/Clips.txt, which are built into the program.</summary>
public static class NamedClips
{
    private static readonly Dictionary<string, Clip> Clips = Read();

    public static IEnumerable<string> Names => Clips.Keys;

    /// <exception cref="FormatException">There is no such clip.</exception>
    public static Clip Get(string name) =>
        Clips.TryGetValue(name, out Clip? clip) ? clip : throw new FormatException($"there is no clip '{name}'");

    private static Dictionary<string, Clip> Read()
    {
        var clips = new Dictionary<string, Clip>(StringComparer.OrdinalIgnoreCase);
        Clip? clip = null;
        foreach ((string line, bool indented) in BuiltIn.Lines("Clips.txt"))
        {
            // The limit keeps the last part whole, blanks and all: an indented "a b c d" gives
            // "a", "b" and "c d".
            string[] parts = line.Split(' ', indented ? 3 : 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (indented)
            {
                clip!.Tracks.Add(new ClipTrack { Path = parts[0], Field = parts[1], Keys = parts[2] });
                continue;
            }

            clip = new Clip { Name = parts[0], Style = parts.Length > 1 ? Enum.Parse<PlayStyle>(parts[1]) : PlayStyle.Once };
            // Add throws if two clips have names that differ only in case.
            clips.Add(clip.Name, clip);
        }

        return clips;
    }
}
