using Game.App;

namespace Game.Rewards;

/// <summary>The winning streak is closed.</summary>
public sealed class WinningStreak : BaseManager<WinningStreak>;
