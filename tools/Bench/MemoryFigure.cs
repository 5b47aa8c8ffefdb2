using Engine;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Loop;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Text;
using Foundation;
using Game.App;

namespace Tools.Bench;

/// <summary>
/// allocated_per_tick: bytes that a tick and a picture of the game's first scene leave to be cleared away,
/// once it stands. The median: every ten seconds the save is written, which does leave something.
/// </summary>
internal static class MemoryFigure
{
    private const int SecondsToSettle = 30;
    private const int MeasuredTicks = 500;

    public static void Print()
    {
        DirectoryInfo save = Directory.CreateTempSubdirectory();
        var scene = new Scene(new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Pictures = PictureTable.Load("build/art"),
            Texts = Texts.Load("content/Texts"),
            Fonts = FontTable.Load("content/fonts.txt", "build/fonts"),
        });
        var loop = new MainLoop(scene);
        var renderer = new Renderer(scene);
        var game = new TamsyAppLaucher(scene, loop);
        game.Start(save.FullName);
        for (int i = 0; i < SecondsToSettle * Ticks.PerSecond; i++)
        {
            Play();
        }

        double[] bytes = new double[MeasuredTicks];
        for (int i = 0; i < MeasuredTicks; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Play();
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Figure.Print("allocated_per_tick", Figure.Median(bytes));
        game.Quit();
        save.Delete(recursive: true);

        void Play()
        {
            loop.Tick();
            renderer.Compose(0.5f);
        }
    }
}
