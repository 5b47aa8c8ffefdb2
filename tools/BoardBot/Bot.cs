using Game.Board;

namespace Tools.BoardBot;

/// <summary>A decent player: it sees what a player sees, and swaps as soon as it may.</summary>
public sealed class Bot
{
    /// <summary>Plays a game to its end.</summary>
    public void Play(BoardGame game) => throw new NotImplementedException();
}
