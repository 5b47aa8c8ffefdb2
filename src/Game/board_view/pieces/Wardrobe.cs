using Game.Board;

namespace Game.BoardView;

/// <summary>Knows the pictures of every face that a board has shown: their names aren't put together for each piece that falls in.</summary>
internal sealed class Wardrobe
{
    private readonly Dictionary<(PieceFace Face, bool Festive), PiecePictures> _known = [];

    /// <summary>The colour that lies under snow, if any.</summary>
    public TBlockColor FestiveColor { get; set; }

    public PiecePictures For(PieceFace face)
    {
        bool festive = face.Color == FestiveColor;
        if (!_known.TryGetValue((face, festive), out PiecePictures? pictures))
        {
            _known[(face, festive)] = pictures = PiecePictures.Of(face, festive);
        }

        return pictures;
    }
}
