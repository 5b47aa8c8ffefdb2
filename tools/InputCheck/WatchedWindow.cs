using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Device;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Tools.InputCheck;

/// <summary>
/// The game's window with the mouse over it. It stands still while xdotool acts, so each deed falls between two
/// pictures, however fast or busy the machine is.
/// </summary>
internal sealed class WatchedWindow : IDisposable
{
    private const string Title = "InputCheck";

    /// <summary>Where the mouse is at first.</summary>
    private static readonly Vector2 Home = new(100);

    /// <summary>Only what is lost takes that long.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private readonly DesignScreen _screen = new();
    private readonly Window _window;
    private readonly Renderer _renderer;

    /// <param name="place">As a player's window has it; without it, it is small and anywhere.</param>
    public WatchedWindow(WindowPlace? place = null)
    {
        var services = new Services { Clock = new ScriptedClock(), Workers = new Workers(inPlace: true), Screen = _screen, Pages = new PageTable() };
        _renderer = new Renderer(new Scene(services));
        _renderer.Compose(1);
        _window = new Window(_screen, services.Pages);
        _window.Open(place is null ? Window.UprightSize : null, place);
        _window.Title = Title;
        _window.Show(_renderer);
        Xdotool($"search --sync --onlyvisible --name {Title} windowfocus --sync mousemove --window %1 {Home.X} {Home.Y}");
    }

    public string Clipboard => _window.Clipboard;

    /// <summary>The events that come of a deed, in words: as soon as there are so many, and a picture later, in case there are more.</summary>
    public IEnumerable<string> Do(string deed, int count)
    {
        Xdotool(deed);
        List<InputEvent> events = [];
        long start = Stopwatch.GetTimestamp();
        while (events.Count < count && Stopwatch.GetElapsedTime(start) < Patience)
        {
            NextPicture(events);
        }

        NextPicture(events);
        return events.Select(InWords);
    }

    /// <summary>Its size in words, as soon as it is the expected one, or else at last.</summary>
    public string SizeAfter(string deed, string expected) => After(deed, () => $"{_screen.PixelWidth}x{_screen.PixelHeight}", expected);

    /// <summary>The same for where it is to open the next time.</summary>
    public WindowPlace PlaceAfter(string deed, WindowPlace expected) => After(deed, () => _window.Place, expected);

    public void Dispose() => _window.Dispose();

    public static void Call(string program, string arguments)
    {
        using Process process = Process.Start(program, arguments);
        if (!process.WaitForExit(Patience) || process.ExitCode != 0)
        {
            process.Kill();
            throw new InvalidOperationException($"{program} {arguments} failed");
        }
    }

    private static void Xdotool(string arguments) => Call("xdotool", arguments);

    private T After<T>(string deed, Func<T> look, T expected)
    {
        Xdotool(deed);
        long start = Stopwatch.GetTimestamp();
        do
        {
            NextPicture([]);
        }
        while (!Equals(look(), expected) && Stopwatch.GetElapsedTime(start) < Patience);

        return look();
    }

    private static string InWords(InputEvent input) => input.Kind switch
    {
        InputKind.Press or InputKind.Release when Vector2.Distance(input.Position, Home) > 0.5f => $"{input.Kind} {input.Button} at {input.Position.X - Home.X:0} {input.Position.Y - Home.Y:0}",
        InputKind.Press or InputKind.Release => $"{input.Kind} {input.Button}",
        InputKind.Wheel => $"Wheel {input.Wheel}",
        InputKind.Text => $"Text {input.Text}",
        InputKind.KeyDown => $"KeyDown {(input.Control ? "Control+" : "")}{(input.Shift ? "Shift+" : "")}{input.Key}",
        _ => $"{input.Kind} {input.Key}",
    };

    private void NextPicture(List<InputEvent> events)
    {
        _window.Update();
        _window.Read(events);
        events.RemoveAll(input => input.Kind == InputKind.Move);
        _window.Show(_renderer);
    }
}
