using BoardBot;
using Engine.Drawing;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Tools.Bench;

/// <summary>
/// board_ratio: the <see cref="PictureRace"/> in the busiest moment of a live board, when two rainbows have met.
/// board_allocated_per_tick: bytes, while its pieces only fall and land, and nothing flies to a goal.
/// </summary>
internal static class ViewFigures
{
    private const int Games = 12;

    /// <summary>Of each game, the ticks with the most quads are counted.</summary>
    private const int BusiestTicks = 10;

    public static void Print()
    {
        using var race = new PictureRace();
        using var watch = new BareWatch(race.Services);
        GameEnviroment.Instance.UseShaderEffects = false;
        WatchOrder order = WatchOrder.Read("pairs/rainbow-rainbow", seed: 1, "3,4R");
        var renderer = new Renderer(watch.Scene);

        // The first games only warm up the code and fill the pools.
        var busiest = Enumerable.Range(0, 2 * Games).Select(_ => Race(Begin(watch, order), watch, race, renderer)).ToList().Skip(Games);
        Figure.Print("board_ratio", PictureRace.Ratio([.. busiest.SelectMany(rounds => rounds)]));

        // The application saves and reports every few seconds, whatever the board does.
        watch.Loop.FixedStep = null;
        Figure.Print("board_allocated_per_tick", Enumerable.Range(0, 2).Select(_ => AllocatedWhileFalling(Begin(watch, order), watch)).ToList()[^1]);
    }

    private static BoardGame Begin(BareWatch watch, WatchOrder order)
    {
        var game = new BoardGame(order.Stage, order.Seed, CapsConfig.Instance.BoardSettings);
        watch.Watched.Show(game);
        game.Start();
        while (!game.IsTurnOver)
        {
            game.Tick();
        }

        Move move = order.Moves![0];
        return game.Swap(move.From, move.To) ? game : throw new InvalidOperationException("The rainbows can't be swapped");
    }

    private static (double Ours, double Theirs)[] Race(BoardGame game, BareWatch watch, PictureRace race, Renderer renderer)
    {
        List<((double, double) Times, int Quads)> ticks = [];
        while (game.Area.DropingBlockCount == 0)
        {
            ticks.Add((race.Run(Tick, renderer), renderer.Mesh.QuadCount));
        }

        return [.. ticks.OrderByDescending(tick => tick.Quads).Take(BusiestTicks).Select(tick => tick.Times)];

        void Tick()
        {
            game.Tick();
            watch.Loop.Tick();
        }
    }

    private static double AllocatedWhileFalling(BoardGame game, BareWatch watch)
    {
        List<long> falling = [];
        while (!game.IsTurnOver && !game.IsOver)
        {
            bool onlyFell = OnlyFalls(watch.Board);
            int score = game.Score;
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Tick();
            watch.Loop.Tick();
            long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            if (onlyFell && OnlyFalls(watch.Board) && game.Score == score)
            {
                falling.Add(allocated);
            }
        }

        return falling.Average();
    }

    private static bool OnlyFalls(GameBlockArea board) =>
        board.Game!.Area is { DropingBlockCount: > 0, EatingBlockCount: 0 } && !board.Effects.OverScreen.IsBusy;
}
