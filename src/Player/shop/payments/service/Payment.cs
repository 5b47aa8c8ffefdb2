namespace Game.Shop;

/// <summary>A line of the store's books. Dates are UTC.</summary>
/// <param name="Expires">Only a subscription does.</param>
/// <param name="TrialEnds">Only a first subscription has one.</param>
public sealed record Payment(long OrderId, string ProductId, DateTime Paid, bool Finished = false, DateTime? Expires = null, DateTime? TrialEnds = null);
