using Game.App;

namespace Game.Shop;

/// <summary>There are no items for a limited time yet.</summary>
public sealed class ItemTimeLimitManager : BaseManager<ItemTimeLimitManager>;
