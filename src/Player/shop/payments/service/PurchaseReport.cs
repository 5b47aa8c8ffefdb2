namespace Game.Shop;

/// <summary>The store says that something was paid.</summary>
/// <param name="Receipt">Proves the payment to whoever holds it, so it is never logged.</param>
/// <param name="Finished">It was delivered long ago, and is only being restored.</param>
public sealed record PurchaseReport(long OrderId, string ProductId, string Receipt, bool Finished = false);
