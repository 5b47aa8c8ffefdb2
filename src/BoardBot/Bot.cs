using Game.Board;

namespace BoardBot;

/// <summary>
/// A decent player: it judges a move by what is on the screen, and never tries one out. Every stage is tuned to its
/// play, so a change here or in what it judges by means measuring them all again.
/// </summary>
public sealed class Bot(int seed = 0) : AutoPlayer(seed)
{
    /// <summary>Moves within so many percent of each other seem about as good.</summary>
    private const int Blur = 40;

    private const int Glaring = 200;

    /// <summary>While pieces fall only a better move is taken: the rest of the board may soon offer more.</summary>
    private const int GoodEnough = 30 * 100;

    private readonly Appraisal _appraisal = new();

    /// <summary>It misses one move in so many, unless that is glaring. Else most games on a fixed seed would be the same.</summary>
    public int Overlooks { get; init; } = 8;

    /// <summary>The swap that it would make now, for a board that somebody else ticks.</summary>
    public static (Position From, Position To)? Suggest(BoardGame game) => new Bot().FindMove(game) is { } move ? (move.From, move.To) : null;

    private protected override Move? Choose(BoardGame game, IReadOnlyList<Move> moves)
    {
        _appraisal.Look(game.Area);
        int best = game.Area.IsAtRest ? 0 : GoodEnough;
        Move? chosen = null;
        for (int i = 0; i < moves.Count; i++)
        {
            (Move move, int worth) = _appraisal.Judge(moves[i]);
            bool isOverlooked = Chance.Next(0, Overlooks) == 0 && worth < Glaring;
            int seems = (isOverlooked ? 1 : Math.Max(1, worth)) * Chance.Next(100, 100 + Blur);
            if (seems > best)
            {
                best = seems;
                chosen = move;
            }
        }

        return chosen;
    }
}
