namespace Tools.Soak;

/// <summary>What "./soak game" can be told.</summary>
internal sealed record MonkeyOptions
{
    public int Runs { get; init; } = 1000;

    /// <summary>Of the first run; each of the others has the next one.</summary>
    public int Seed { get; init; } = 1;

    public int Processes { get; init; } = Environment.ProcessorCount;

    /// <summary>The script that the seed has left is played in place of a monkey, as it stands now.</summary>
    public bool Replays { get; init; }

    public bool Shrinks { get; init; }

    public bool IsChild { get; init; }

    /// <summary>None where a word is no option.</summary>
    public static MonkeyOptions? Read(string[] words) => words switch
    {
        [] => new MonkeyOptions(),
        ["--seed", string text, .. var rest] when int.TryParse(text, out int seed) && Read(rest) is { } options => options with { Seed = seed },
        ["--replay", string text, .. var rest] when int.TryParse(text, out int seed) && Read(rest) is { } options => options with { Seed = seed, Replays = true },
        ["--shrink", string text, .. var rest] when int.TryParse(text, out int seed) && Read(rest) is { } options => options with { Seed = seed, Replays = true, Shrinks = true },
        ["--processes", string text, .. var rest] when int.TryParse(text, out int count) && count > 0 && Read(rest) is { } options => options with { Processes = count },
        ["--child"] => new MonkeyOptions { IsChild = true },
        [string text, .. var rest] when int.TryParse(text, out int runs) && Read(rest) is { } options => options with { Runs = runs },
        _ => null,
    };
}
