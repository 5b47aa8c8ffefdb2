namespace Game.Board;

/// <summary>What a special spreads when it is destroyed, in which shape, and how far.</summary>
public readonly record struct AreaGenConfig(int elementType, int actionType, int range);
