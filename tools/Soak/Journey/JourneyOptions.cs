using System.Globalization;
using Foundation;

namespace Tools.Soak;

/// <summary>In what one journey differs from another.</summary>
public sealed record JourneyOptions
{
    public int Seed { get; init; } = 1;

    /// <summary>The journey ends when this stage is won; without one, at the summit.</summary>
    public int? LastStage { get; init; }

    /// <summary>It ends after so many in any case.</summary>
    public int? Weeks { get; init; }

    public DateTime FirstVisit { get; init; } = ScriptedClock.DefaultStart;

    public Person Person { get; init; } = Person.Tireless;

    /// <summary>Overlooks far more good swaps than the player to whom the stages are tuned.</summary>
    public bool IsWeak { get; init; }

    public bool IsOffline { get; init; }

    /// <summary>Receives a copy of save and cloud from every tenth stage.</summary>
    public string? SavesFolder { get; init; }

    /// <summary>Receives a picture of each window, and sheets of them.</summary>
    public string? PicturesFolder { get; init; }

    /// <summary>None where a word is no option.</summary>
    public static JourneyOptions? Read(string[] words) => words switch
    {
        [] => new JourneyOptions(),
        ["--seed", string text, .. var rest] when int.TryParse(text, out int seed) && Read(rest) is { } options => options with { Seed = seed },
        ["--clock", string text, .. var rest] when DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime first) && Read(rest) is { } options => options with { FirstVisit = first },
        ["--cloud", "none", .. var rest] when Read(rest) is { } options => options with { IsOffline = true },
        ["--as", string name, .. var rest] when Array.Find(Person.All, person => person.Name == name) is { } person && Read(rest) is { } options => options with { Person = person },
        ["--weak", .. var rest] when Read(rest) is { } options => options with { IsWeak = true },
        ["--weeks", string text, .. var rest] when int.TryParse(text, out int weeks) && Read(rest) is { } options => options with { Weeks = weeks },
        ["--saves", string folder, .. var rest] when Read(rest) is { } options => options with { SavesFolder = folder },
        ["--pictures", string folder, .. var rest] when Read(rest) is { } options => options with { PicturesFolder = folder },
        [string text, .. var rest] when int.TryParse(text, out int stage) && Read(rest) is { } options => options with { LastStage = stage },
        _ => null,
    };
}
