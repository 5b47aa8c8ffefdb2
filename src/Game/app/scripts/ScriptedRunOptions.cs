using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Editor;

namespace Game.App;

/// <summary>What a scripted run can be told beside its script.</summary>
public sealed record ScriptedRunOptions
{
    /// <summary>The script itself, not its file.</summary>
    public required string Script { get; init; }

    /// <summary>See <see cref="Engine.Scripts.Script.Driver"/>.</summary>
    public Func<string?>? Driver { get; init; }

    /// <summary>A page of the gallery, played in place of the game.</summary>
    public string? Gallery { get; init; }

    /// <summary>Without one <see cref="ScriptedStarts"/> begins with an empty save, which is thrown away at the end.</summary>
    public string? SaveFolder { get; init; }

    public CloudOptions Cloud { get; init; } = new();

    public int Seed { get; init; } = 1;

    /// <summary>Each start of a script has other chance, and adds to the log of those before it.</summary>
    public int EarlierStarts { get; init; }

    /// <summary>A stage that is shown in place of the first screen.</summary>
    public WatchOrder? Watch { get; init; }

    /// <summary>A stage on which the editor opens in place of the first screen.</summary>
    public EditOrder? Edit { get; init; }

    /// <summary>See <see cref="BaseAppLauncher.Dev"/>.</summary>
    public bool Dev { get; init; }

    public SkinName? Edition { get; init; }

    public Language? Language { get; init; }

    /// <summary>Receives the log.</summary>
    public string? LogFile { get; init; }

    /// <summary>Receives pictures and dumps.</summary>
    public string ShotsFolder { get; init; } = "build/shots";
}
