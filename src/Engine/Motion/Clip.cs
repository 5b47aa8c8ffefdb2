using Engine.Scenes;

namespace Engine.Motion;

/// <summary>
/// A named piece of motion for an object and what lies below it. Clips are written inside a template,
/// below their <see cref="ClipPlayer"/>, or in Clips.txt where any template can use them.
/// </summary>
public sealed class Clip
{
    private Clip? _like;

    public string Name { get; set; } = "";

    public PlayStyle Style { get; set; }

    /// <summary>Seconds; 0 is as long as the longest track.</summary>
    public float Length { get; set; }

    public List<ClipTrack> Tracks { get; } = [];

    /// <summary>Takes over how another clip moves and loops, and its name if there is none yet.</summary>
    public Clip? Like
    {
        get => _like;
        set
        {
            _like = value;
            if (value is not null)
            {
                Name = Name.Length > 0 ? Name : value.Name;
                Style = value.Style;
                Length = value.Length;
                Tracks.AddRange(value.Tracks);
            }
        }
    }

    /// <summary>Seconds from its beginning to its end.</summary>
    public float Duration => Length > 0 ? Length : Tracks.Count == 0 ? 0 : Tracks.Max(track => track.End);

    /// <summary>Reports the tracks that fit nothing at or below an owner.</summary>
    internal void Check(Node owner, Action<string> report)
    {
        foreach (ClipTrack track in Tracks)
        {
            try
            {
                ClipChannel.Check(owner, track);
            }
            catch (Exception problem) when (problem is FormatException or OverflowException)
            {
                report($"clip '{Name}': {problem.Message}");
            }
        }
    }

    /// <exception cref="FormatException">Clips.txt has no clip of that name.</exception>
    public static Clip Parse(string name) => NamedClips.Get(name);
}
