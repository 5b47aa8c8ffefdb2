namespace Game.Shop;

/// <summary>What the store has for sale.</summary>
public sealed record StoreProduct(string Id, bool IsSubscription, string PriceText);
