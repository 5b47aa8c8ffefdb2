namespace Game.Board;

/// <summary>
/// One cell of an area that a destroyed piece spreads, waiting for the end of the turn: a layer, or
/// (<see cref="GridFlag.NotGenerateCap"/>) a special on the piece there.
/// </summary>
/// <param name="source">The cell it spreads from.</param>
internal readonly record struct DelyGen(Position source, Position cell, GridFlag genFlag, TSpecialBlock genSpecial);
