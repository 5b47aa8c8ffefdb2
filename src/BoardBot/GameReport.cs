using Foundation;
using Game.Board;

namespace BoardBot;

/// <summary>What a game tells the author of its stage.</summary>
public sealed class GameReport
{
    public bool IsWon { get; private set; }

    /// <summary>When the goals were met, before the bonus phase used them up.</summary>
    public int StepsLeft { get; private set; }

    public int Score { get; private set; }

    public int Stars { get; private set; }

    /// <summary>Matches in a row from one move.</summary>
    public int LongestChain { get; private set; }

    public int Reshuffles { get; private set; }

    /// <summary>On the clock of the game.</summary>
    public double Seconds { get; private set; }

    internal void Note(BoardGame game, TGameFlow before)
    {
        if (game.Flow == TGameFlow.EGameState_Playing)
        {
            LongestChain = Math.Max(LongestChain, game.Area.Tally.ComboCount);
        }

        if (game.Flow != before)
        {
            Reshuffles += game.Flow == TGameFlow.EGameState_ResortAnim ? 1 : 0;
            StepsLeft = game.Flow == TGameFlow.EGameState_BonusPhaseAnim ? game.StepsLeft : StepsLeft;
        }
    }

    internal void End(BoardGame game)
    {
        IsWon = game.IsWon;
        Score = game.Score;
        Stars = game.IsWon ? game.Stars : 0;
        Seconds = Ticks.ToSeconds(game.Ticks);
    }
}
