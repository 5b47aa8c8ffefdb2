namespace Game.Board;

/// <summary>The result of looking for a match. Made once and used again, so that looking costs nothing.</summary>
internal sealed class Match
{
    /// <summary>The cell that was looked at, its column and its row: no match is larger.</summary>
    public const int MaxCells = 20;

    public Position[] Cells { get; } = new Position[MaxCells];

    /// <summary>Cells in use: the one looked at first, then the others, a square's included.</summary>
    public int Count { get; private set; }

    /// <summary>The special it earns, or Normal.</summary>
    public TSpecialBlock GenSpecial { get; set; }

    /// <summary>Where that special is made; no cell without one.</summary>
    public Position PosToGenSpecial { get; set; }

    public int MaxCountInSameDir { get; set; }

    /// <summary>The weight of its shape in the score.</summary>
    public int ScoreKItem { get; set; }

    public ReadOnlySpan<Position> AsSpan() => Cells.AsSpan(0, Count);

    public void Start(Position cell)
    {
        Cells[0] = cell;
        Count = 1;
        GenSpecial = TSpecialBlock.Normal;
        PosToGenSpecial = Position.UnAvailablePos;
        MaxCountInSameDir = 1;
        ScoreKItem = MatchFinder.PlainWeight;
    }

    public void Add(Position cell) => Cells[Count++] = cell;
}
