namespace Game.Shop;

/// <summary>A subscription as the store sees it at the moment. Dates are UTC.</summary>
/// <param name="Cancelled">The earliest date there is, unless it was.</param>
public sealed record SubscriptionInfo(long OrderId, string ProductId, DateTime Bought, DateTime Expires, TimeSpan Remaining, bool IsFreeTrial, DateTime Cancelled = default)
{
    /// <summary>An earlier date in a receipt stands for none.</summary>
    public const int FirstYear = 2017;
}
