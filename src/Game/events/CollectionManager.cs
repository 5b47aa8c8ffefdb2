using Game.App;

namespace Game.Events;

/// <summary>The weekly collection is closed.</summary>
public sealed class CollectionManager : BaseManager<CollectionManager>;
