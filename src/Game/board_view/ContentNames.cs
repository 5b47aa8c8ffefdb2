namespace Game.BoardView;

/// <summary>What code asks of the content by name. Empty names stand for nothing.</summary>
public sealed class ContentNames
{
    public List<string> Pictures { get; } = [];

    /// <summary>Of a piece.</summary>
    public List<string> Clips { get; } = [];

    /// <summary>Of the part CellClips.</summary>
    public List<string> CellClips { get; } = [];

    /// <summary>Flights of StartObjects/CurvesManager.</summary>
    public List<string> Curves { get; } = [];

    /// <summary>Templates in the folder Effects.</summary>
    public List<string> Effects { get; } = [];

    /// <summary>Any other templates, by their whole path.</summary>
    public List<string> Templates { get; } = [];

    public List<string> Sounds { get; } = [];
}
