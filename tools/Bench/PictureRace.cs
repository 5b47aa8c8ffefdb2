using System.Diagnostics;
using Engine;
using Engine.Device;
using Engine.Drawing;
using Engine.Ui;
using Foundation;
using Raylib_cs;

namespace Tools.Bench;

/// <summary>
/// What a tick and a picture cost until the graphics card has all quads, against the library's own way of drawing
/// the same quads, one call for each.
/// </summary>
internal sealed class PictureRace : IDisposable
{
    /// <summary>Small, so that a machine without a graphics card isn't measured by how fast it fills pixels.</summary>
    private static readonly (int Width, int Height) Size = (90, 160);

    private readonly Window _window;
    private readonly LibraryDrawing _library;

    public PictureRace()
    {
        var pages = new PageTable();
        var screen = new DesignScreen();
        _window = new Window(screen, pages);
        _window.Open(Size);
        _library = new LibraryDrawing(_window.Painter);
        Services = BenchGame.CreateServices(Player.Late, new Workers(inPlace: true), screen, pages);
    }

    /// <summary>For the scene that is measured.</summary>
    public Services Services { get; }

    /// <summary>Microseconds for each of the two.</summary>
    public (double Ours, double Theirs) Run(Action tick, Renderer renderer)
    {
        long start = Stopwatch.GetTimestamp();
        tick();
        renderer.Compose(0.5f);
        _window.Painter.Paint(renderer, Canvas.OfWindow(Size.Width, Size.Height), sharp: true);
        double ours = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        Raylib.SwapScreenBuffer();

        _library.Prepare(renderer.Mesh, Services.Pages);
        start = Stopwatch.GetTimestamp();
        _library.Draw();
        double theirs = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        Raylib.SwapScreenBuffer();
        return (ours, theirs);
    }

    public static double Ratio(IReadOnlyCollection<(double Ours, double Theirs)> rounds) =>
        Figure.Median([.. rounds.Select(round => round.Ours)]) / Figure.Median([.. rounds.Select(round => round.Theirs)]);

    public void Dispose() => _window.Dispose();
}
