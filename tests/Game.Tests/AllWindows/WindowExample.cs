using Game.App;

namespace Game.Tests.AllWindows;

/// <summary>One way in which a window is shown to a player.</summary>
/// <param name="Case">Tells it from the window's other examples in a report.</param>
/// <param name="Show">Prepares what the window needs and shows it, as the game would.</param>
public sealed record WindowExample(string Window, string Case, Action Show)
{
    private static readonly string[] PartsOfAStage = ["Game.Play", "Game.IngameUi", "Game.Editor"];

    /// <summary>Shown over a running stage instead of the map. Windows of the parts that make up a stage are, by default.</summary>
    public bool InStage { get; init; } = PartsOfAStage.Contains(WindowNames.Classes.GetValueOrDefault(Window)?.Namespace);

    public static WindowExample Of<T>(string @case, Action<T> show)
        where T : UIWindow, new() => new(typeof(T).Name, @case, () => show(Windows.Get<T>()));

    /// <summary>As a script's "open" shows it.</summary>
    public static WindowExample Plain(string window) => new(window, "", () => Windows.Open(window));

    public override string ToString() => Case.Length == 0 ? Window : $"{Window} ({Case})";
}
