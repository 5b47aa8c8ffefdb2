using System.Globalization;
using Engine.Device;
using Foundation;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Editor;

namespace Desktop;

/// <summary>What the program was asked for on the command line.</summary>
internal sealed record Options
{
    public const int UsualSeed = 1;

    private static readonly (int Width, int Height) EditorSize = (1280, 800);

    /// <summary>From where the files that are named are meant: the launcher has gone on to the game's folder.</summary>
    public string From { get; init; } = Installation.StartedIn;

    public (int Width, int Height)? Size { get; init; }

    /// <summary>Stands in for the edition that the environment names.</summary>
    public SkinName? Edition { get; init; }

    public Language? Language { get; init; }

    /// <summary>The page or template to look at; an empty one begins with the first page.</summary>
    public string? Gallery { get; init; }

    /// <summary>A file for one picture, after which the program ends.</summary>
    public string? Shot { get; init; }

    /// <summary>How many seconds are played before the picture. Without them it waits for what loads or moves.</summary>
    public double? ShotAfter { get; init; }

    /// <summary>Says when the first picture is shown and when the title is loaded, and ends: for measuring how long these take.</summary>
    public bool OnlyStart { get; init; }

    /// <summary>The development environment: the tools can be opened, and stage files written.</summary>
    public bool Dev { get; init; }

    /// <summary>The stage on which the editor opens in place of the game.</summary>
    public EditOrder? Edit { get; init; }

    /// <summary>The stage to be watched in place of the game.</summary>
    public string? Watch { get; init; }

    /// <summary>What is played on it; without them the bot plays.</summary>
    public string? Moves { get; init; }

    /// <summary>The two, as they were read.</summary>
    public WatchOrder? WatchOrder { get; private init; }

    /// <summary>The file of a script that plays in place of a person. All below are for its run.</summary>
    public string? Script { get; init; }

    /// <summary>Without a window, as fast as the machine allows.</summary>
    public bool Headless { get; init; }

    /// <summary>The folder of the save; also for a person's run.</summary>
    public string? Save { get; init; }

    /// <summary>The backend's folder, or none; also for a person's run.</summary>
    public CloudOptions Cloud { get; init; } = new();

    /// <summary>Also of a watched stage.</summary>
    public int? Seed { get; init; }

    public DateTime? Clock { get; init; }

    public string? Log { get; init; }

    public string Shots { get; init; } = Path.GetFullPath("build/shots", Installation.StartedIn);

    /// <summary>The file for what would be heard since the last start.</summary>
    public string? Sound { get; init; }

    /// <summary>A person plays the game itself, in the window and language that are theirs. Any other run is the same on every machine.</summary>
    public bool IsPlayed => this is { Script: null, Shot: null, OnlyStart: false, Gallery: null, Edit: null, Watch: null };

    /// <exception cref="FormatException">An option is unknown or its value is of no use.</exception>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        var left = new Queue<string>(arguments);
        while (left.TryDequeue(out string? name))
        {
            options = name switch
            {
                "--from" => options with { From = Value() },
                "--size" => options with { Size = WindowSize.Parse(Value(), problem => new FormatException(problem)) },
                "--edition" => options with { Edition = ParseEdition(Value()) },
                "--language" => options with { Language = ParseLanguage(Value()) },
                "--gallery" => options with { Gallery = left.TryPeek(out string? next) && !next.StartsWith('-') ? left.Dequeue() : "" },
                "--shot" => options with { Shot = FullPath() },
                "--after" => options with { ShotAfter = ParseSeconds(Value()) },
                "--dev" => options with { Dev = true },
                "--edit" => options with { Edit = EditOrder.Read(Value(), options.From), Dev = true, Size = options.Size ?? EditorSize },
                "--watch" => options with { Watch = Value() },
                "--moves" => options with { Moves = Value() },
                "--script" => options with { Script = FullPath() },
                "--headless" => options with { Headless = true },
                "--save" => options with { Save = FullPath() },
                "--cloud" => options with { Cloud = CloudOptions.Parse(Value(), options.From) },
                "--seed" => options with { Seed = ParseSeed(Value()) },
                "--clock" => options with { Clock = ParseTime(Value()) },
                "--log" => options with { Log = FullPath() },
                "--shots" => options with { Shots = FullPath() },
                "--sound" => options with { Sound = FullPath() },
                "--only-start" => options with { OnlyStart = true },
                _ => throw new FormatException($"there is no option {name}"),
            };

            string Value() => left.TryDequeue(out string? value) && value.Length > 0 && !value.StartsWith("--", StringComparison.Ordinal) ? value : throw new FormatException($"{name} needs a value");

            string FullPath() => Path.GetFullPath(Value(), options.From);
        }

        return options.Checked() with { WatchOrder = options.Watch is null ? null : WatchOrder.Read(options.Watch, options.Seed ?? UsualSeed, options.Moves, options.From) };
    }

    /// <summary>An option that would do nothing is refused, or its owner would trust a result that isn't theirs.</summary>
    private Options Checked() => this switch
    {
        { Script: null, Headless: true } => throw new FormatException("--headless needs a --script"),
        { Script: null, Log: not null } => throw new FormatException("--log needs a --script"),
        { Script: null, Sound: not null } => throw new FormatException("--sound needs a --script"),
        { Script: null, Clock: not null } => throw new FormatException("--clock needs a --script"),
        { Script: null, Watch: null, Seed: not null } => throw new FormatException("--seed needs a --script, or a stage to --watch"),
        { Script: not null, Shot: not null } => throw new FormatException("--shot doesn't go with --script; write a line 'shot NAME.png' into the script"),
        { Gallery: not null, Watch: not null } => throw new FormatException("--gallery doesn't go with --watch"),
        { Edit: not null } and ({ Gallery: not null } or { Watch: not null }) => throw new FormatException("--edit goes with neither --gallery nor --watch"),
        { Moves: not null, Watch: null } => throw new FormatException("--moves needs a stage to --watch"),
        _ => this,
    };

    private static SkinName ParseEdition(string name) =>
        Enum.TryParse(name, ignoreCase: true, out SkinName edition) && edition is >= 0 and < SkinName.Max
            ? edition
            : throw new FormatException($"there is no edition {name}; there are {string.Join(", ", Enum.GetNames<SkinName>()[..^1])}");

    private static Language ParseLanguage(string name) =>
        Enum.TryParse(name, ignoreCase: true, out Language language) && Enum.IsDefined(language)
            ? language
            : throw new FormatException($"there is no language {name}; there are {string.Join(", ", Enum.GetNames<Language>())}");

    private static int ParseSeed(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int seed)
            ? seed
            : throw new FormatException($"{text} is no whole number");

    private static DateTime ParseTime(string text) =>
        DateTime.TryParseExact(text, "s", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime time)
        && time.Year is >= ScriptedClock.FirstYear and <= ScriptedClock.LastYear
            ? time
            : throw new FormatException($"{text} is no time from {ScriptedClock.FirstYear} to {ScriptedClock.LastYear}; write it like 2026-05-01T09:00:00");

    private static double ParseSeconds(string text) =>
        double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double seconds) && seconds is >= 0 and <= TimeSpan.SecondsPerDay
            ? seconds
            : throw new FormatException($"{text} is no number of seconds");
}
