using Engine.Drawing;
using Engine.Loop;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Config;
using Game.Map;

namespace Tools.Bench;

/// <summary>
/// map_allocated_per_tick: bytes that a tick and a picture leave behind while the map scrolls under its HUD; the median of all areas.
/// map_memory_ratio: managed memory and picture pages in the first area after three rounds through all, over those of the first visit.
/// </summary>
internal sealed class MapFigures
{
    private const int Rounds = 3;
    private const int TicksAnArea = 120;

    private readonly Scene _scene = MemoryFigure.CreateScene();
    private readonly MainLoop _loop;
    private readonly Renderer _renderer;

    private MapFigures() => (_loop, _renderer) = (new MainLoop(_scene), new Renderer(_scene));

    public static void Print() => new MapFigures().Measure();

    private void Measure()
    {
        DirectoryInfo save = Directory.CreateTempSubdirectory();
        DB.Open(save.FullName);
        DB.SetInt("StageAvailableCount", 180);
        var game = new TamsyAppLaucher(_scene, _loop);
        game.Start(save.FullName);
        Wait(10);
        MapPopManager.ClearMapPopWindow();
        UILogin.EnterGame(() => Windows.Get<UILogin>().HideWindow(false));
        Wait(5);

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
        game.Quit();
        save.Delete(recursive: true);
    }

    private double[] Scroll(int area)
    {
        MapController map = MapController.Instance!;
        map.ChangeMapArea(area, bforce: true);
        return
        [
            .. Enumerable.Range(1, TicksAnArea).Select(tick =>
            {
                map.CameraMoveTo(new(0, 0, float.Lerp(map.Scroll.StartPos, map.Scroll.EndPos, tick / (float)TicksAnArea)), bLerp: true);
                return Play();
            }),
        ];
    }

    private double Held() => GC.GetTotalMemory(forceFullCollection: true) + _scene.Services.Pages.Held.Sum(page => (double)_scene.Services.Pages[page].ByteCount);

    private void Wait(int seconds)
    {
        for (int left = seconds * Ticks.PerSecond; left > 0; left--)
        {
            Play();
        }
    }

    private double Play()
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        _loop.Tick();
        _renderer.Compose(0.5f);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
