using Game.Board;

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

    /// <summary>All that stands in the tables of <see cref="BoardNames"/>.</summary>
    internal void AddBoardNames()
    {
        foreach (TSpecialBlock special in Enum.GetValues<TSpecialBlock>())
        {
            Pictures.Add(BoardNames.GetSpecialImgStr(special));
            Sounds.Add(BoardNames.GetEatAudioStr(special));
            Clips.Add(BoardNames.GetEatAnimStr(special) ?? "");
            Effects.Add(BoardNames.GetEatEffectStr(special));
        }

        Pictures.AddRange(Enum.GetValues<GridFlag>().Select(BoardNames.GetGridImgStr));
        Pictures.AddRange(Enum.GetValues<TBlockColor>().Select(kind => BoardNames.PictureOfGoal(kind, stage: null)));
    }

    internal void AddForLayers(params IEnumerable<Reaction> reactions) => Add(reactions, CellClips);

    internal void AddForPieces(params IEnumerable<Reaction> reactions) => Add(reactions, Clips);

    private void Add(IEnumerable<Reaction> reactions, List<string> clips)
    {
        foreach (Reaction reaction in reactions)
        {
            Effects.Add(reaction.Effect);
            Sounds.Add(reaction.Sound);
            clips.Add(reaction.Clip);
        }
    }
}
