using BoardBot;
using Game.Board;

namespace Tools.Stages;

/// <summary>
/// Finds boards with fixed colours that fall apart. They open alike in every game, so whoever has found three swaps
/// that meet most of the goals has them for good.
/// </summary>
internal static class Collapse
{
    private const int Swaps = 3;

    /// <summary>Of the goals, on average.</summary>
    private const double MostDone = 0.6;

    /// <summary>What did well in one game may owe it to the pieces that came in, so the best lines are tried in others.</summary>
    private const int Lines = 20, Games = 20;

    public static IEnumerable<string> Check(StageData stage, BoardSettings settings)
    {
        if (stage.UseColorArray == 0)
        {
            yield break;
        }

        BoardGame[] others = [.. Enumerable.Range(2, Games).Select(seed => Open(stage, seed, settings))];
        (double done, Move[] line) = Search(Open(stage, seed: 1, settings), []).OrderByDescending(found => found.Done).Take(Lines)
            .Select(found => (Done: others.Average(game => DoneBy(found.Line, game)), found.Line))
            .DefaultIfEmpty().MaxBy(found => found.Done);
        if (done > MostDone && !IsWonByChance(stage, settings))
        {
            yield return $"It falls apart: {string.Join(' ', line)} meet {done:0.00} of the goals, whatever comes in.";
        }
    }

    private static BoardGame Open(StageData stage, int seed, BoardSettings settings)
    {
        var game = new BoardGame(stage, seed, settings);
        game.Start();
        PlayCommand.Rest(game);
        return game;
    }

    private static IEnumerable<(double Done, Move[] Line)> Search(BoardGame game, Move[] made)
    {
        foreach (Move move in made.Length < Swaps ? new MoveFinder().Find(game) : [])
        {
            BoardGame next = game.Copy();
            Make(move, next);
            Move[] line = [.. made, move];
            yield return (Standing.Of(next.Area).Done, line);
            foreach ((double, Move[]) longer in Search(next, line))
            {
                yield return longer;
            }
        }
    }

    private static double DoneBy(Move[] line, BoardGame game)
    {
        BoardGame copy = game.Copy();
        Array.ForEach(line, move => Make(move, copy));
        return Standing.Of(copy.Area).Done;
    }

    private static void Make(Move move, BoardGame game)
    {
        if (game.Swap(move.From, move.To))
        {
            PlayCommand.Rest(game);
        }
    }

    /// <summary>Where any moves win, as on the first boards of all, a trick takes nothing away.</summary>
    private static bool IsWonByChance(StageData stage, BoardSettings settings) =>
        Enumerable.Range(1, Games).Count(seed => new ChancePlayer(seed) { SkipsBonus = true }.Play(new BoardGame(stage, seed, settings)).IsWon) > Games / 2;
}
