using BoardBot;
using Game.Board;
using Game.Play;
using Game.Shop;

namespace Tools.Bench;

/// <summary>
/// allocated_per_tick: bytes that a tick and a picture of a stage leave to be cleared away, once it rests between its bars.
/// stage_allocated_per_tick: the same while its pieces fall; hearts_allocated_per_tick: while the hearts window counts down.
/// Medians: every ten seconds the save is written, and a match starts its flights, which does leave something.
/// </summary>
internal static class StageFigures
{
    private const int FallingTicks = 500;

    public static void Print()
    {
        using BenchGame game = BenchGame.OnMap(Player.Late);
        game.Do($"stage {Player.Late.Stage} specials/match 500", "enter", "until board", "wait 20");
        Figure.Print("allocated_per_tick", Figure.Median(game.Play(seconds: 10)));
        Figure.Print("stage_allocated_per_tick", Figure.Median(WhileFalling(StageTry.Current!.Game, game)));
        HeartManager.UseHeart();
        UINoMoreHearts.PopUp();
        Figure.Print("hearts_allocated_per_tick", Figure.Median(game.Play(seconds: 10)));
    }

    private static double[] WhileFalling(BoardGame board, BenchGame game)
    {
        List<double> bytes = [];
        while (bytes.Count < FallingTicks && !board.AreGoalsMet)
        {
            if (board.IsTurnOver && Bot.Suggest(board) is var (from, to))
            {
                board.Swap(from, to);
            }

            double allocated = game.Play();
            if (board.Area.DropingBlockCount > 0)
            {
                bytes.Add(allocated);
            }
        }

        return [.. bytes];
    }
}
