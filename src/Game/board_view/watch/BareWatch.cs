using Engine;
using Engine.Loop;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>The loaded game with a watched board on which nobody plays: tools and tests show their own games there.</summary>
public sealed class BareWatch : IDisposable
{
    private readonly DirectoryInfo _save = Directory.CreateTempSubdirectory("match3-");
    private readonly WatchLauncher _launcher;

    /// <exception cref="InvalidOperationException">The game doesn't get through its loading.</exception>
    public BareWatch(Services services)
    {
        Scene = new Scene(services);
        Loop = new MainLoop(Scene);
        _launcher = new WatchLauncher(Scene, Loop, order: null);
        _launcher.Start(_save.FullName);
        for (int tick = 0; tick < 3 * Foundation.Ticks.PerSecond; tick++)
        {
            Loop.Tick();
        }

        Watched = Only<WatchedBoard>.Instance ?? throw new InvalidOperationException("The game didn't load");
    }

    public Scene Scene { get; }

    public MainLoop Loop { get; }

    public WatchedBoard Watched { get; }

    public GameBlockArea Board => Watched.Board;

    public void Dispose()
    {
        Board.Clear();
        _launcher.Quit();
        _save.Delete(recursive: true);
    }
}
