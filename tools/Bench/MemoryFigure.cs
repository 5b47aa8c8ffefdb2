using Engine.Drawing;
using Foundation;
using Tools.Soak;

namespace Tools.Bench;

/// <summary>
/// memory_ratio: the <see cref="Holdings"/> after an hour of the journey, over those after ten minutes, within one start
/// of the game. Each is the most of the five minutes before, since the map holds other things than a stage.
/// </summary>
internal static class MemoryFigure
{
    private const int Early = 10, Late = 60, MinutesWatched = 5;

    private static readonly int Minute = Ticks.FromSeconds(60);
    private static readonly int BetweenLooks = Ticks.FromSeconds(5);

    public static void Print()
    {
        DirectoryInfo save = Directory.CreateTempSubdirectory("match3-");
        var traveller = new Traveller(new JourneyOptions(), save.FullName);
        Holdings early = default, late = default;
        Renderer? renderer = null;
        long tick = 0;
        traveller.Game.Ticked += Look;
        string? failure = traveller.Visit();
        save.Delete(recursive: true);
        if (tick < Late * Minute)
        {
            throw new InvalidOperationException(failure ?? "The first visit is over within an hour");
        }

        Figure.Print("memory_ratio", late.Total / early.Total, $"({late}; before {early})");

        void Look()
        {
            // A page is held from when it is drawn.
            (renderer ??= new Renderer(traveller.Game.Run.Scene)).Compose(1);
            if (++tick % BetweenLooks == 0)
            {
                Watch(ref early, Early);
                Watch(ref late, Late);
            }

            if (tick == Late * Minute)
            {
                traveller.Game.Run.Fail("the hour is over");
            }
        }

        void Watch(ref Holdings most, int minutes)
        {
            if (tick > (minutes - MinutesWatched) * Minute && tick <= minutes * Minute && Holdings.Of(renderer!.Scene) is var now && now.Total > most.Total)
            {
                most = now;
            }
        }
    }
}
