using BoardBot;
using Engine.Scenes;
using Foundation;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Tools.Soak;

/// <summary>
/// Games on a live board that have to go well: whenever all rests, the board shows what the game holds; the game takes
/// the course that it takes unseen; and when it is left, nothing of it goes on.
/// </summary>
public sealed class ViewProof(BareWatch watch)
{
    private const int LongestUnrest = 20 * Ticks.PerSecond;

    public int Rests { get; private set; }

    /// <summary>All objects of the scene, shown or not.</summary>
    public int Objects => Count(watch.Scene.Root);

    /// <summary>The same game once more, heard by another listener or by none.</summary>
    public static ulong Replay(BoardGame original, StageData stage, IBoardListener? view)
    {
        var game = new BoardGame(stage, original.Seed, original.Area.Settings);
        game.Watch(view);
        foreach (BoardInput input in original.Inputs)
        {
            TickTo(input.Tick);
            game.Do(input);
        }

        TickTo(original.Ticks);
        return game.Hash();

        void TickTo(long tick)
        {
            while (game.Ticks < tick)
            {
                game.Tick();
            }
        }
    }

    /// <summary>What went wrong, or nothing.</summary>
    /// <param name="ticks">After so many the game is left, whatever it is doing.</param>
    public string? Play(StageData stage, int seed, int ticks = int.MaxValue) => Play(stage, seed, ticks, out _);

    public string? Play(StageData stage, int seed, int ticks, out BoardGame game)
    {
        game = new BoardGame(stage, seed, CapsConfig.Instance.BoardSettings);
        watch.Watched.Show(game);
        string? fault = PlayByBot(game, new Random(seed), ticks);
        watch.Board.Clear();
        fault ??= watch.Board.Effects.OnBoard.EffectCount + watch.Board.Effects.OverScreen.EffectCount > 0 || !watch.Board.Delayed.IsEmpty ? "something outlives the game" : null;
        fault ??= Replay(game, stage, view: null) != game.Hash() ? "it ends differently without the view" : null;
        return fault is null ? null : $"{fault}, after {game.Ticks} ticks";
    }

    private static int Count(Node node) => 1 + node.Children.Sum(Count);

    /// <summary>The bot now swaps into the midst of things, now waits until all rests.</summary>
    private string? PlayByBot(BoardGame game, Random random, int ticks)
    {
        var bot = new Bot { IsHasty = true };
        var whims = new Whims(random);
        bot.Begin(game);
        int waited = 0;
        int hurry = 0;
        while (game.Ticks < ticks)
        {
            if (hurry-- > 0 && !game.IsOver)
            {
                bot.PlayTick(game);
                whims.Follow(game);
            }
            else
            {
                game.Tick();
                waited = game.IsTurnOver || game.IsOver ? waited + 1 : 0;
            }

            watch.Loop.Tick();
            if (hurry < 0 && watch.Board.IsAtRest)
            {
                Rests++;
                if (watch.Board.FindFault() is var fault && (fault is not null || game.IsOver))
                {
                    return fault;
                }

                hurry = random.Next(1, 120);
            }
            else if (waited > LongestUnrest)
            {
                return $"the view never rests: {string.Join(", ", watch.Board.Shows.Where(show => !show.IsAtRest).Select(show => show.GetType().Name))}";
            }
        }

        return null;
    }
}
