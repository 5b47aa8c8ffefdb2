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
    private const int BotGames = 60;

    private readonly MoveFinder _finder = new();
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
            if ((Search(start, width) ?? (toWin && width == 1 ? AskBot(start) : null)) is { } line)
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
                foreach (Move move in _finder.Find(branch.Game).ToArray())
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

    /// <summary>Where the nearest way is a dead end, one of the bot's games is found far sooner than a wider search ends.</summary>
    private Move[]? AskBot(BoardGame start)
    {
        for (int seed = 0; seed < BotGames; seed++)
        {
            BoardGame game = start.Copy();
            if (new Bot(seed) { SkipsBonus = true }.Play(game).IsWon && Move.AllOf(game)[Move.AllOf(start).Length..] is var line && Holds(start, line))
            {
                return line;
            }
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
        while (!IsDecided(game) && !(game.IsTurnOver && game.IsMoveAble && _finder.Find(game).Count > 0))
        {
            game.Tick();
        }
    }

    private sealed record Branch(BoardGame Game, Move[] Line);
}
