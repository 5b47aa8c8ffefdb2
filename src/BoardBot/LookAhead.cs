using Game.Board;

namespace BoardBot;

/// <summary>
/// Finds swaps that end a game as a script wants it, by trying them on copies, which know the pieces to come.
/// That is cheating: stages are measured with the <see cref="Bot"/>, never with this.
/// </summary>
/// <param name="toWin">Else it looks for a loss.</param>
public sealed class LookAhead(bool toWin)
{
    /// <summary>So many boards are tried for one line. No time counts, so every machine finds the same.</summary>
    public const int MostBoards = 60_000;

    private const int Widening = 4;

    private readonly SwapJudge _judge = new();
    private int _boardsLeft;

    /// <summary>Swaps to be made one by one, each on the resting board; none if there seems to be no way.</summary>
    public Move[]? FindLine(BoardGame game)
    {
        BoardGame start = game.Copy();
        Settle(start);
        if (IsDecided(start))
        {
            return IsWanted(start) ? [] : null;
        }

        _boardsLeft = MostBoards;
        for (int width = 1; _boardsLeft > 0 && width < MostBoards; width *= Widening)
        {
            if (Search(start, width) is { } line)
            {
                return line;
            }
        }

        return null;
    }

    /// <summary>Whether these swaps still end the game that way.</summary>
    public bool Holds(BoardGame game, IEnumerable<Move> line)
    {
        BoardGame copy = game.Copy();
        Settle(copy);
        return line.All(move => Play(copy, move)) && IsWanted(copy);
    }

    /// <summary>Goals that are met win, whatever else happens in that turn.</summary>
    private static bool IsDecided(BoardGame game) => game.AreGoalsMet || game.IsOver;

    private bool IsWanted(BoardGame game) => IsDecided(game) && game.AreGoalsMet == toWin;

    /// <summary>Goes on from the best boards of each step, so many of them.</summary>
    private Move[]? Search(BoardGame start, int width)
    {
        List<Branch> kept = [new Branch(start, [])];
        while (kept.Count > 0)
        {
            List<Branch> grown = [];
            foreach (Branch branch in kept)
            {
                foreach (Move move in MovesOf(branch.Game).ToArray())
                {
                    if (_boardsLeft-- <= 0)
                    {
                        return null;
                    }

                    BoardGame next = branch.Game.Copy();
                    Play(next, move);
                    if (IsWanted(next))
                    {
                        return [.. branch.Line, move];
                    }

                    if (!IsDecided(next) && next.StepsLeft != branch.Game.StepsLeft)
                    {
                        grown.Add(new Branch(next, [.. branch.Line, move]));
                    }
                }
            }

            kept = [.. grown.OrderBy(branch => (toWin ? 1 : -1) * WayToGo.Of(branch.Game)).Take(width)];
        }

        return null;
    }

    private bool Play(BoardGame game, Move move)
    {
        if (!game.Swap(move.From, move.To))
        {
            return false;
        }

        Settle(game);
        return true;
    }

    /// <summary>Lets the board run until it is decided or offers a move, through a reshuffle if need be.</summary>
    private void Settle(BoardGame game)
    {
        while (!IsDecided(game) && !(game.IsTurnOver && game.IsMoveAble && MovesOf(game).Any()))
        {
            game.Tick();
        }
    }

    private IEnumerable<Move> MovesOf(BoardGame game)
    {
        _judge.Load(game.Area);
        foreach (Position cell in game.Area.Range)
        {
            foreach (Move move in new Move[] { new(cell, TDirection.EDir_Right), new(cell, TDirection.EDir_Down) })
            {
                if (game.Area.Range.Contains(move.To) && game.Area.GetBlock(cell) is { } piece && game.Area.GetBlock(move.To) is { } other
                    && (Appraisal.Combines(piece, other) || _judge.MakesMatch(cell, move.To)) && game.CanSwap(cell, move.To))
                {
                    yield return move;
                }
            }
        }
    }

    private sealed record Branch(BoardGame Game, Move[] Line);
}
