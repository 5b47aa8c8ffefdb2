namespace Game.Board;

/// <summary>One piece (or gap) that a belt carries to its next cell.</summary>
/// <param name="bGap">The two cells aren't neighbours: the piece vanishes here and appears there.</param>
public readonly record struct AutoMoveBlock(Position from, Position to, LogicBlock? block, bool bGap);
