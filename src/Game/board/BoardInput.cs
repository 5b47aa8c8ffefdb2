namespace Game.Board;

/// <summary>One thing that the player did, and after how many ticks. With the seed, all of them replay a game.</summary>
public readonly record struct BoardInput(long Tick, BoardAct Act, Position From, Position To, int Value);
