using System.Diagnostics;
using Engine.Device;
using Engine.Drawing;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Editor;
using Raylib_cs;

namespace Tools.Bench;

/// <summary>
/// Opens every window for the first time, and notes its longest tick: the rules, the picture's quads and the loading of
/// its pages, by the clock on the wall. Only the work of the graphics card is left out, which here is software: drawing,
/// and clearing a new texture. It goes at the game's own pace with real workers, so what they prepare has no more time
/// than it has with a quick player.
/// </summary>
internal sealed class WindowTour : IDisposable
{
    public const string Command = "window-tour";

    private const double SecondsShown = 0.6, SecondsGone = 0.1;

    /// <summary>After so long without a new window the tour hurries on to the next.</summary>
    private const double SecondsUntilHaste = 3;

    /// <summary>Small, or drawing by software would slow the pace.</summary>
    private static readonly (int Width, int Height) Size = (90, 160);

    private static readonly string[] PartsOfAStage = ["Game.Play", "Game.IngameUi", "Game.Editor"];

    private readonly Dictionary<string, TimeSpan> _longest = [];
    private readonly Dictionary<string, long> _firstShown = [];
    private readonly Window _window;
    private readonly BenchGame _game;
    private string? _toOpen;
    private long _lastNews;
    private double _longestClearing;

    private WindowTour(string save)
    {
        var screen = new DesignScreen();
        var pages = new PageTable();
        _window = new Window(screen, pages);
        _window.Open(Size);
        _game = new BenchGame(BenchGame.CreateServices(Player.Late, new Workers(inPlace: false), screen, pages), save) { Step = Step };
    }

    public static void Print(string save)
    {
        using var tour = new WindowTour(save);
        tour.Walk();
        (string Window, double Ratio)[] slowest = [.. tour._longest.OrderByDescending(entry => entry.Value).Select(entry => (entry.Key, entry.Value.TotalSeconds / Ticks.Seconds))];
        string next = string.Join(", ", slowest[1..6].Select(other => $"{other.Window} {other.Ratio:0.00}"));
        Figure.Print("slowest_window_ratio", slowest[0].Ratio, $"{slowest[0].Window} (of {slowest.Length}; then {next})");
        Figure.Print("texture_clearing_ms", tour._longestClearing, "(left out with the drawing)");
    }

    public void Dispose()
    {
        _game.Dispose();
        _window.Dispose();
    }

    /// <summary>What comes by itself on the way is shown by the game, and all else by its name.</summary>
    private void Walk()
    {
        ILookup<bool, string> inStage = typeof(UIWindow).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract)
            .ToLookup(type => PartsOfAStage.Contains(type.Namespace), type => type.Name);
        _game.Do("until window UILogin");
        _game.EnterMap(Player.Late);
        _game.Do("enter", "until board", "play win", "until window UIRetry", "until rest", "key escape", "enter map");
        OpenEach(inStage[false]);

        // Only a developer has the editor's button, and so has entered the stage as one.
        GlobalVars.DeveloperMode = true;
        _game.Do("enter", "until board");
        OpenEach(inStage[true]);
    }

    private void OpenEach(IEnumerable<string> windows)
    {
        foreach (string name in windows.Order(StringComparer.Ordinal).Where(name => !_firstShown.ContainsKey(name)))
        {
            _toOpen = name;
            _game.Play(SecondsShown);
            UIWindowManager.Singleton.GetUIWindow(name)?.Close();
            _game.Play(SecondsGone);
        }
    }

    private void Step()
    {
        long start = Stopwatch.GetTimestamp();
        if (_toOpen == nameof(UIStageEditor))
        {
            UIStageEditor.Open();
            _ = Windows.Shown<UIStageEditor>() ?? throw new InvalidOperationException("The editor hasn't opened");
        }
        else if (_toOpen is not null)
        {
            Windows.Open(_toOpen);
        }

        _game.Tick();
        _window.Painter.Textures.Prepare(_game.Renderer.Mesh, sharp: _game.Scene.Clock.Tick == 1);
        Note(Stopwatch.GetElapsedTime(start));
        long clearing = Stopwatch.GetTimestamp();
        _window.Painter.Textures.MakeRoom();
        _longestClearing = Math.Max(_longestClearing, Stopwatch.GetElapsedTime(clearing).TotalMilliseconds);
        if (_game.Scene.Clock.Tick - _lastNews > Ticks.FromSeconds(SecondsUntilHaste))
        {
            return;
        }

        _window.Painter.Draw(_game.Renderer, Canvas.OfWindow(Size.Width, Size.Height));
        Raylib.SwapScreenBuffer();
        Thread.Sleep(Math.Max(0, Ticks.Milliseconds - (int)Stopwatch.GetElapsedTime(start).TotalMilliseconds));
    }

    /// <summary>A tick counts for each window that is new on the screen. Those before the loading panel lifts are the start.</summary>
    private void Note(TimeSpan time)
    {
        if (Match3Application.Singleton.LoadingPanel is not null)
        {
            return;
        }

        long now = _game.Scene.Clock.Tick;
        foreach (UIWindow window in UIWindowManager.Singleton.Windows.Where(window => window.Visible || window.prefabName == _toOpen))
        {
            _lastNews = _firstShown.TryAdd(window.prefabName, now) ? now : _lastNews;
        }

        _toOpen = null;
        foreach ((string name, _) in _firstShown.Where(shown => now - shown.Value < Ticks.FromSeconds(SecondsShown)))
        {
            Count(name, time);
        }

        // The ticks in which the editor is made ahead are its own too.
        if (Windows.Existing<UIStageEditor>() is not null && Windows.Shown<UILoading>() is { uiWindowState: UIWindowStateEnum.PlayingShowEffect })
        {
            Count(nameof(UIStageEditor), time);
        }
    }

    private void Count(string window, TimeSpan time) => _longest[window] = TimeSpan.FromTicks(Math.Max(time.Ticks, _longest.GetValueOrDefault(window).Ticks));
}
