namespace Game.Board;

/// <summary>A link between two cells: a portal (flag 1) or one segment of a moving belt (flag 2 and more).</summary>
public sealed record Portal(Position from, Position to, int flag);
