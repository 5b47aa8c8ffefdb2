using Foundation;
using Game.App;
using Game.Play;

namespace Tools.Soak;

/// <summary>Counts what happens in a game.</summary>
internal sealed class CoverageWatch(Coverage coverage)
{
    private HashSet<UIWindow> _visible = [];
    private StageTry? _ended;

    public void Hear(LogEntry entry)
    {
        (string Heading, string What)? seen = entry.Event switch
        {
            "killed" => (Coverage.Starts, "killed"),
            "grant" => (Coverage.Grants, $"{entry.Values[0].Value}"),
            "spend" => (Coverage.Spends, $"{entry.Values[0].Value}"),
            "video" => (Coverage.Services, $"video {entry.Values[0].Value}"),
            "paid" or "delivered" or Books.Replaced or "The clock was set back" => (Coverage.Services, entry.Event),
            _ => null,
        };
        if (seen is var (heading, what))
        {
            coverage.Add(heading, what);
        }
    }

    /// <summary>After each tick.</summary>
    public void Look()
    {
        HashSet<UIWindow> visible = [.. Sight.VisibleWindows];
        foreach (UIWindow window in visible.Where(window => !_visible.Contains(window)))
        {
            coverage.Add(Coverage.Windows, window.prefabName);
        }

        _visible = visible;
        if (StageTry.Current is { End.IsDecided: true } stage && stage != _ended)
        {
            _ended = stage;
            string kind = stage.End.Outcome?.Festival?.ToString() ?? $"{GlobalVars.CurAppFlow}".Replace("GameMode_", "");
            coverage.Add(Coverage.Stages, $"{kind} {(stage.Game.IsWon ? "won" : "lost")}");
        }
    }
}
