using Engine.Drawing;
using Engine.Loop;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Config;
using Game.Map;

namespace Tools.Bench;

/// <summary>The game of a player who has come to the last stage, on the map and without a window.</summary>
internal sealed class GameOnMap : IDisposable
{
    private readonly DirectoryInfo _save = Directory.CreateTempSubdirectory();
    private readonly MainLoop _loop;
    private readonly Renderer _renderer;
    private readonly TamsyAppLaucher _game;

    public GameOnMap()
    {
        (_loop, _renderer) = (new MainLoop(Scene), new Renderer(Scene));
        DB.Open(_save.FullName);
        DB.SetInt("StageAvailableCount", 180);
        _game = new TamsyAppLaucher(Scene, _loop);
        _game.Start(_save.FullName);
        Wait(10);
        MapPopManager.ClearMapPopWindow();
        UILogin.EnterGame(() => Windows.Get<UILogin>().HideWindow(false));
        Wait(5);
    }

    public Scene Scene { get; } = MemoryFigure.CreateScene();

    public void Wait(int seconds)
    {
        for (int left = seconds * Ticks.PerSecond; left > 0; left--)
        {
            Play();
        }
    }

    /// <returns>The bytes that a tick and its picture have left behind.</returns>
    public double Play()
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        _loop.Tick();
        _renderer.Compose(0.5f);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public void Dispose()
    {
        _game.Quit();
        _save.Delete(recursive: true);
    }
}
