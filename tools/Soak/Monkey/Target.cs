using System.Numerics;

namespace Tools.Soak;

/// <summary>Something on the screen that answers a finger.</summary>
internal sealed record Target(string Window, string Name, Vector2 Point)
{
    /// <summary>In place of a window.</summary>
    public const string Map = "Map";

    public string Path => $"{Window}/{Name}";

    public string Tap => $"{Eyes.Tap(Point)}  # {Path}";

    /// <summary>It closes the program.</summary>
    public bool Quits => Path is "UIQuitConfirm/ConfirmBtn";

    /// <summary>By its name it closes a window.</summary>
    public bool Closes => IsCalled("Close", "Cancel", "Skip", "Refuse", "Back");

    /// <summary>By its name it leaves a stage.</summary>
    public bool GivesUp => IsCalled("Quit", "GiveUp", "OutBtn");

    /// <summary>By its name it takes what is offered, or goes on.</summary>
    public bool Agrees => IsCalled("OK", "Confirm", "Sure", "Get", "Collect", "Next", "Continue", "Accept", "MidBtn", "Dialog");

    /// <summary>By its name it leads into a stage, or to what one has earned.</summary>
    public bool LeadsOn => Agrees || IsCalled("PlayBtn", "ChallengeBtn", "Start", "Join", "Stage", "Level", "Retry", "Open", "Claim", "Reward", "Energy", "ReduceTime");

    public string Hold(double seconds) => $"drag {Eyes.Words(Point)} {Eyes.Words(Point)} {seconds}  # {Path}";

    private bool IsCalled(params string[] words) => words.Any(word => Name.Contains(word, StringComparison.Ordinal));
}
