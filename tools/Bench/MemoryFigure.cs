using Engine;
using Engine.Drawing;
using Engine.Pictures;
using Foundation;

namespace Tools.Bench;

/// <summary>allocated_per_tick: bytes that a tick and a picture leave to be cleared away, once everything stands.</summary>
internal static class MemoryFigure
{
    private const int Ticks = 500;

    public static void Print()
    {
        var crowd = new CrowdedScene(new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Pictures = PictureTable.Load("build/art"),
        });
        var renderer = new Renderer(crowd.Scene);
        Play();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Figure.Print("allocated_per_tick", (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Ticks);

        void Play()
        {
            for (int i = 0; i < Ticks; i++)
            {
                crowd.Loop.Tick();
                renderer.Compose(0.5f);
            }
        }
    }
}
