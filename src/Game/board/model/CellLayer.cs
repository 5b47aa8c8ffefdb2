namespace Game.Board;

/// <summary>The plain facts about one layer of a cell. What a layer does when it is hit or left alone stands in its rule.</summary>
public sealed record CellLayer
{
    public GridFlag Flag { get; init; }

    /// <summary>It stands in the place of a piece.</summary>
    public bool FillsCell { get; init; }

    /// <summary>It lies over a piece.</summary>
    public bool CoversPiece { get; init; }

    /// <summary>Its cell takes no part in falling and refill.</summary>
    public bool NotDropAble { get; init; }

    /// <summary>Matches beside it hit it, if it fills its cell, and flying bombs look out for it.</summary>
    public bool IndirectionEat { get; init; }

    /// <summary>How many of its goal a cell holds with it; 0 for what isn't counted by its cells.</summary>
    public int GoalCount { get; init; }

    /// <summary>What a hit leaves of it.</summary>
    public GridFlag Next { get; init; }

    /// <summary>The hits that take it off, one for each level. Flowers and others keep a count in their cell instead.</summary>
    public int Hits => Next == GridFlag.None ? 1 : CellLayers.Of(Next).Hits + 1;

    public TBlockColor Goal { get; init; }

    /// <summary>Stands for that goal on the cards and in flight.</summary>
    public string GoalPicture { get; init; } = "";

    /// <summary>For each hit.</summary>
    public int Points { get; init; }

    /// <summary>What it is worth to a flying bomb if no goal asks for it.</summary>
    public int FlyBomScore { get; init; }

    /// <summary>Empty if the screen puts it together from several.</summary>
    public string Picture { get; init; } = "";

    /// <summary>Stands for it on a board of letters: two if it fills its cell, else one.</summary>
    public string Sign { get; init; } = "";
}
