using Game.App;

namespace Game.Rewards;

/// <summary>The piggy bank is closed.</summary>
public sealed class PiggyManager : BaseManager<PiggyManager>;
