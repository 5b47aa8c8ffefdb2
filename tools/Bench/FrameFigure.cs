/*
 * Ticks the crowded scene 300 times, has PictureRace draw each picture both ways and prints the
 * ratio. The scene needs the race's services, so the race comes first.
 */
using Engine.Drawing;

namespace Tools.Bench;

/// <summary>frame_ratio: the <see cref="PictureRace"/> of a crowded scene.</summary>
internal static class FrameFigure
{
    private const int Rounds = 300;

    public static void Print()
    {
        using var race = new PictureRace();
        var crowd = new CrowdedScene(race.Services);
        var renderer = new Renderer(crowd.Scene);
        Figure.Print("frame_ratio", PictureRace.Ratio([.. Enumerable.Range(0, Rounds).Select(_ => race.Run(crowd.Loop.Tick, renderer))]));
    }
}
