using Game.Shop;

namespace Game.Events;

/// <summary>A gift of an event that has ended before the player took it.</summary>
/// <param name="Source">The event, as the ledger names it.</param>
public sealed record LeftOver(string Source, GameRewards Goods);
