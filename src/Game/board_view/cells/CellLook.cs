namespace Game.BoardView;

/// <summary>All that can change about how a cell looks, apart from its piece. What it hasn't is null or 0.</summary>
public readonly record struct CellLook
{
    /// <summary>The picture of what lies on the floor.</summary>
    public string? Coat { get; init; }

    /// <summary>The picture of what stands in place of the piece, or in front of it.</summary>
    public string? Blocker { get; init; }

    public bool HasMachine { get; init; }

    /// <summary>The pictures of a flower's blossoms.</summary>
    public (string, string, string)? Petals { get; init; }

    public string? Bottle { get; init; }

    public DoorLook Door { get; init; }

    /// <summary>At the anchor of a big block: the hits that it still takes.</summary>
    public int? BigGridLife { get; init; }

    /// <summary>The flying bombs that a fish still gives.</summary>
    public int FishLeft { get; init; }
}
