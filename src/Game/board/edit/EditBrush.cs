using System.Collections.Immutable;

namespace Game.Board;

/// <summary>All that one tap of the editor needs beside its cell. Each mode reads its own share.</summary>
public sealed record EditBrush(TEditState State)
{
    public TBlockColor Color { get; init; }

    public TSpecialBlock Special { get; init; }

    public GridFlag Flags { get; init; }

    /// <summary>What is born in the cell from now on; none leaves its births alone.</summary>
    public IReadOnlyList<TSpecialBlock>? Births { get; init; }

    public BigGridData? BigGrid { get; init; }

    public int BoxHits { get; init; }

    public int FishBombs { get; init; }

    public (bool IsOpen, int OpenRound, int CloseRound, int Round) Door { get; init; }

    /// <summary>Sides that get a rope; without any, the cell loses its ropes.</summary>
    public ImmutableArray<TDirection> Sides { get; init; } = [];

    /// <summary>The portal or belt that is being placed. It has a start once the first tap is made.</summary>
    public Portal Link { get; init; } = NewLink(flag: 1);

    public static Portal NewLink(int flag) => new(Position.UnAvailablePos, Position.UnAvailablePos, flag);
}
