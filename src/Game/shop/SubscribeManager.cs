using Game.App;

namespace Game.Shop;

/// <summary>The subscription is closed.</summary>
public sealed class SubscribeManager : BaseManager<SubscribeManager>;
