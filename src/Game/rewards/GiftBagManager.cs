using Game.App;

namespace Game.Rewards;

/// <summary>Gift offers are closed.</summary>
public sealed class GiftBagManager : BaseManager<GiftBagManager>;
