namespace Game.Board;

/// <summary>Ties a birth to pieces of another kind: so many destroyed since the last one, fewer than so many left.</summary>
public readonly record struct RelationConfig(int destoryCount, int leftCount);
