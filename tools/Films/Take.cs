using BoardBot;
using Foundation;
using Game.Board;

namespace Tools.Films;

/// <summary>The game in which the moment of a <see cref="Subject"/> comes, found without a screen.</summary>
/// <param name="Moves">The last of them brings it about.</param>
/// <param name="Wait">Seconds from the last move until then.</param>
internal sealed record Take(int Seed, IReadOnlyList<Move> Moves, double Wait)
{
    private const int Seeds = 60;

    /// <summary>The one with the fewest moves, since all are played for the camera; none if the moment never comes.</summary>
    public static Take? Find(Subject subject, StageData stage, BoardSettings settings) =>
        Enumerable.Range(1, Seeds).Select(seed => Try(subject, stage, settings, seed)).MinBy(take => take?.Moves.Count ?? int.MaxValue);

    /// <summary>Plays as a watched board does: a move whenever the turn before is over.</summary>
    private static Take? Try(Subject subject, StageData stage, BoardSettings settings, int seed)
    {
        var lookout = Lookout.For(subject.Moment);
        var game = new BoardGame(stage, seed, settings, listener: lookout.Listener);
        var bot = new Bot();
        bot.Begin(game);
        while (!lookout.HasSeen && !game.IsOver)
        {
            if (!game.IsTurnOver)
            {
                game.Tick();
            }
            else if (subject.Move is { } given && Swaps(game).Length == 0)
            {
                Move move = Move.ParseAll(given)[0];
                game.Swap(move.From, move.To);
                game.Tick();
            }
            else
            {
                bot.PlayTick(game);
            }
        }

        return lookout.HasSeen && Swaps(game) is [.., var last] swaps
            ? new Take(seed, [.. swaps.Select(swap => Move.Between(swap.From, swap.To))], (game.Ticks - last.Tick - 1) * Ticks.Seconds)
            : null;
    }

    private static BoardInput[] Swaps(BoardGame game) => [.. game.Inputs.Where(input => input.Act == BoardAct.Swap)];
}
