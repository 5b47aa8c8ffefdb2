using Game.Config;

namespace Game.IngameUi;

/// <summary>One guided lesson. Its steps come in runs: those of an arrival, of a window, or of a move.</summary>
public sealed class FtueProgress
{
    /// <summary>Lives in memory only. What the player has learnt stands in <see cref="LessonsLearnt"/>.</summary>
    public bool finished { get; set; }

    /// <summary>It is only for those who are logged in.</summary>
    public bool checkNet { get; init; }

    public int triggerStage { get; init; }

    public FtueType ftueType { get; init; }

    public List<FtueItem> ftueItems { get; init; } = [];

    internal bool IsWhole => ftueItems is { Count: > 0 } && ftueItems.TrueForAll(static item => item is { IsWhole: true });

    /// <summary>A step that waits for a window belongs to no move.</summary>
    public List<FtueItem> GetGameFtue(int step) => ftueItems.FindAll(item => item.moveStep == step && item.triggerWindow.Length == 0);

    public List<FtueItem> GetWindowFtue(string windowName, int windowOpt) =>
        ftueItems.FindAll(item => item.triggerWindow == windowName && item.windowAction == windowOpt);

    public bool HasPopWindowFtue(string windowName) => GetWindowFtue(windowName, FtueItem.Opening).Count > 0;

    public bool HasCloseWindowFtue(string windowName) => GetWindowFtue(windowName, FtueItem.Closing).Count > 0;

    public List<FtueItem> GetArrivedFtue() => ftueItems.FindAll(static item => item.arrivedStage == LocalUser.Current.StageAvailableCount);

    public bool IsEndFtue(FtueItem item) => ReferenceEquals(item, ftueItems[^1]);
}
