namespace Game.Board;

/// <summary>A kind of obstacle that covers several cells: their offsets from its anchor, and the hits it takes.</summary>
public record BigGridData(int ID, IReadOnlyList<Position> PositionArray, int Strenth);
