using Engine.Drawing;
using Engine.Ui;
using Game.Map;

namespace Tools.Bench;

/// <summary>
/// map_pages_mb: what the pages take on the graphics card that the resting map shows, in the window of a usual laptop.
/// map_allocated_per_tick: bytes that a tick and a picture leave behind while the map scrolls under its HUD; the median of all areas.
/// map_memory_ratio: managed memory and picture pages in the first area after three rounds through all, over those of the first visit.
/// </summary>
internal sealed class MapFigures(BenchGame game)
{
    private const int Rounds = 3;
    private const int TicksAnArea = 120;
    private const double SecondsOfRest = 5;

    private static readonly (int Width, int Height) UsualWindow = (516, 918);

    public static void Print()
    {
        using BenchGame game = BenchGame.OnMap(Player.Late);
        var figures = new MapFigures(game);
        figures.MeasurePages();
        figures.Measure();
    }

    private void MeasurePages()
    {
        DesignScreen screen = game.Scene.Services.Screen;
        int width = screen.PixelWidth;
        int height = screen.PixelHeight;
        screen.Resize(UsualWindow.Width, UsualWindow.Height);
        game.Play(SecondsOfRest);
        PageTable pages = game.Scene.Services.Pages;
        Array.ForEach([.. pages.Held], pages.Release);
        game.Play(SecondsOfRest);
        Figure.Print("map_pages_mb", Holdings.Of(game.Scene).Pictures);
        screen.Resize(width, height);
    }

    private void Measure()
    {
        // The map has opened in the last area, so the first visit comes after one change, like all later ones.
        Scroll(0);
        double first = Held();
        List<double> bytes = [];
        for (int round = 0; round < Rounds; round++)
        {
            bytes = [.. Enumerable.Range(1, MapAreas.Count).SelectMany(area => Scroll(area % MapAreas.Count))];
        }

        Figure.Print("map_allocated_per_tick", Figure.Median([.. bytes]));
        Figure.Print("map_memory_ratio", Held() / first);
    }

    private double[] Scroll(int area)
    {
        MapController map = MapController.Instance;
        map.ChangeMapArea(area, bforce: true);
        return
        [
            .. Enumerable.Range(1, TicksAnArea).Select(tick =>
            {
                map.CameraMoveTo(new(0, 0, float.Lerp(map.Scroll.StartPos, map.Scroll.EndPos, tick / (float)TicksAnArea)), bLerp: true);
                return game.Play();
            }),
        ];
    }

    private double Held() => Holdings.Of(game.Scene).Total;
}
