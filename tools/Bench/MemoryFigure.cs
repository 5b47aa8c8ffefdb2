using BoardBot;
using Engine;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Loop;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Text;
using Foundation;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Tools.Bench;

/// <summary>
/// allocated_per_tick: bytes that a tick and a picture of a stage leave to be cleared away, once it rests between its bars.
/// stage_allocated_per_tick: the same while its pieces fall; hearts_allocated_per_tick: while the hearts window counts down.
/// Medians: every ten seconds the save is written, and a match
/// starts its flights, which does leave something.
/// </summary>
internal static class MemoryFigure
{
    private const int SecondsToSettle = 30;
    private const int MeasuredTicks = 500;
    private const int EnoughSteps = 500;

    public static void Print()
    {
        DirectoryInfo save = Directory.CreateTempSubdirectory();
        var scene = CreateScene();
        var loop = new MainLoop(scene);
        var renderer = new Renderer(scene);
        var game = new TamsyAppLaucher(scene, loop);
        game.Start(save.FullName);
        ScriptedStages.Replace(1, "specials/match", EnoughSteps);
        DB.SetInt("StageFTUEFinished", 1);
        for (int i = 0; i < SecondsToSettle * Ticks.PerSecond; i++)
        {
            Play();
        }

        Figure.Print("allocated_per_tick", AtRest());
        Figure.Print("stage_allocated_per_tick", Figure.Median(WhileFalling(StageTry.Current!.Game, Play)));
        HeartManager.UseHeart();
        UINoMoreHearts.PopUp();
        Figure.Print("hearts_allocated_per_tick", AtRest());
        game.Quit();
        save.Delete(recursive: true);

        double AtRest() => Figure.Median([.. Enumerable.Range(0, MeasuredTicks).Select(_ => Play())]);

        double Play()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            loop.Tick();
            renderer.Compose(0.5f);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>With the built content, and without a window.</summary>
    public static Scene CreateScene() => new(new Services
    {
        Clock = new ScriptedClock(),
        Workers = new Workers(inPlace: true),
        Pictures = PictureTable.Load("build/art"),
        Texts = Texts.Load("content/Texts"),
        Fonts = FontTable.Load("content/fonts.txt", "build/fonts"),
    });

    private static double[] WhileFalling(BoardGame board, Func<double> play)
    {
        List<double> bytes = [];
        while (bytes.Count < MeasuredTicks && !board.AreGoalsMet)
        {
            if (board.IsTurnOver && Bot.Suggest(board) is var (from, to))
            {
                board.Swap(from, to);
            }

            double allocated = play();
            if (board.Area.DropingBlockCount > 0)
            {
                bytes.Add(allocated);
            }
        }

        return [.. bytes];
    }
}
