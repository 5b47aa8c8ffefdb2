using System.Diagnostics;
using Engine;
using Engine.Device;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Pictures;
using Foundation;
using Raylib_cs;

namespace Tools.Bench;

/// <summary>
/// frame_ratio: what a tick and a picture cost until the graphics card has all quads, against the
/// library's own way of drawing the same quads, one call for each.
/// </summary>
internal static class FrameFigure
{
    private const int Rounds = 300;

    /// <summary>Small, so that a machine without a graphics card isn't measured by how fast it fills pixels.</summary>
    private static readonly (int Width, int Height) Size = (90, 160);

    public static void Print()
    {
        var pages = new PageTable();
        var screen = new Engine.Ui.DesignScreen();
        using var window = new Window(screen, pages);
        window.Open(Size);
        var crowd = new CrowdedScene(new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Screen = screen,
            Pages = pages,
            Pictures = PictureTable.Load("build/art"),
            Fonts = FontTable.Load("content/fonts.txt", "build/fonts"),
        });
        var renderer = new Renderer(crowd.Scene);
        var library = new LibraryDrawing(window.Painter);
        double[] ours = new double[Rounds];
        double[] theirs = new double[Rounds];
        for (int round = 0; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            crowd.Loop.Tick();
            renderer.Compose(0.5f);
            window.Painter.Paint(renderer, Canvas.OfWindow(Size.Width, Size.Height));
            ours[round] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            Raylib.SwapScreenBuffer();

            library.Prepare(renderer.Mesh, pages);
            start = Stopwatch.GetTimestamp();
            library.Draw();
            theirs[round] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            Raylib.SwapScreenBuffer();
        }

        Figure.Print("frame_ratio", Figure.Median(ours) / Figure.Median(theirs));
    }
}
