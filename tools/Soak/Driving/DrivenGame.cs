using Engine;
using Engine.Device;
using Engine.Fonts;
using Engine.Pictures;
using Engine.Sound;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Tools.Soak;

/// <summary>
/// One player's game, started again and again without a window. A driver looks at the running game and says the next
/// line of a script, so all that it does can be replayed from the <see cref="Transcript"/>.
/// </summary>
/// <param name="options">With a save folder. Their script comes before the driver's lines at each start: "cloud none", "allow".</param>
/// <param name="utc">Of the first start.</param>
public sealed class DrivenGame(ScriptedRunOptions options, DateTime utc)
{
    private static readonly Lazy<IReadOnlyDictionary<string, Picture>> Pictures = new(() => PictureIndex.Read(PathOf("build/art")));
    private static readonly Lazy<FontTable> Fonts = new(() => FontTable.Load(PathOf("content/fonts.txt"), PathOf("build/fonts")));

    private DesignScreen _screen = new(640, 1136);
    private readonly List<string> _transcript = [];
    private ScriptedClock _clock = new(utc);
    private ScriptedRun? _run;

    /// <summary>After each tick of the game, and once more when it has been left: that books a win which was under way.</summary>
    public event Action? Ticked;

    /// <summary>The start that is under way: its scene, its dump, and a way to fail it.</summary>
    public ScriptedRun Run => _run ?? throw new InvalidOperationException("The game doesn't run");

    /// <summary>Goes on from start to start. A driver moves it with a line "clock".</summary>
    public DateTime Utc => _clock.Utc;

    public int Starts { get; private set; }

    public Books Books { get; } = new();

    /// <summary>All lines so far, as a script for the same save, seed and first moment.</summary>
    public IReadOnlyList<string> Transcript => _transcript;

    /// <summary>Plays until the lines end, a line kills the game, the player leaves it, or something fails.</summary>
    /// <param name="driver">Each line is asked for when the one before is done, the first before the game has loaded.</param>
    /// <param name="setUp">Lines that prepare this start alone: "save KEY VALUE".</param>
    /// <returns>The failing line and why: it can't be done, an error was logged, or the <see cref="Books"/> don't add up.</returns>
    public string? Start(IEnumerable<string> driver, params IEnumerable<string> setUp)
    {
        if (Starts > 0)
        {
            _transcript.Add(ScriptedStarts.Restart);
        }

        int first = _transcript.Count;
        _transcript.AddRange([.. options.Script.Split('\n', StringSplitOptions.RemoveEmptyEntries), .. setUp]);
        string script = string.Join('\n', _transcript.Select((line, index) => index < first ? "" : line));
        using IEnumerator<string> lines = driver.GetEnumerator();
        _clock = new ScriptedClock(Utc);
        return Play(options with { Script = script, EarlierStarts = Starts++, Driver = () => lines.MoveNext() ? Note(lines.Current) : null });
    }

    /// <summary>What the game needs lies beside its content.</summary>
    private static string PathOf(string path) => Path.Combine(ConfigFiles.ContentFolder, "..", path);

    private string Note(string line)
    {
        _transcript.Add(line);
        return line;
    }

    private string? Play(ScriptedRunOptions start)
    {
        // Of the same size, but the windows of the last start don't follow it any more.
        _screen = new DesignScreen(_screen.PixelWidth, _screen.PixelHeight);
        using IDisposable reading = Books.ReadLog();
        ScriptedRun run = _run = new ScriptedRun(start, CreateServices(), new NoWindow(_screen));
        run.Left += Look;
        using (run)
        {
            while (!run.Ended)
            {
                run.Loop.Tick();
                Look();
            }
        }

        _run = null;
        return run.Failure;
    }

    private void Look()
    {
        if (Books.FindFault() is { } fault)
        {
            Run.Fail(fault);
        }

        Ticked?.Invoke();
    }

    private Services CreateServices() => new()
    {
        Clock = _clock,
        Workers = new Workers(inPlace: true),
        Screen = _screen,
        Pictures = new PictureTable(Pictures.Value),
        Fonts = Fonts.Value,
        Texts = Texts.Load(PathOf("content/Texts")),
        Sounds = new SoundPlayer(new SilentSoundDevice(), _clock, PathOf("build/sound")),
    };
}
