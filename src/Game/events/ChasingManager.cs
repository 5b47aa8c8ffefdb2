using Game.App;

namespace Game.Events;

/// <summary>The chase is closed.</summary>
public sealed class ChasingManager : BaseManager<ChasingManager>;
