namespace Game.Board;

/// <summary>A kind of obstacle that covers several cells: their offsets from its anchor, and the hits it takes.</summary>
public record BigGridData(int ID, IReadOnlyList<Position> PositionArray, int Strenth)
{
    /// <summary>The cells that it covers from this anchor on. Some may lie outside the board.</summary>
    public IEnumerable<Position> CellsAt(Position anchor) =>
        PositionArray.Select(offset => new Position(anchor.x + offset.x, anchor.y + offset.y));
}
