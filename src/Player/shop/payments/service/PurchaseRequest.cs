namespace Game.Shop;

/// <summary>What the store is asked to sell.</summary>
/// <param name="Title">Ready to read. Packs share products, so the product alone doesn't tell the player what is bought.</param>
public sealed record PurchaseRequest(long OrderId, string ProductId, string DeveloperPayload, string Title, string Picture);
