/*
 * Copies an order's fields out of a cloud object once, on construction, so setting a property
 * later changes this copy and not the object.
 */
using Game.Cloud;

namespace Game.OutOfReach;

/// <summary>An order as the server keeps it.</summary>
public sealed class CloudPaymentOrder(CloudObject data)
{
    public string? UserId { get; set; } = data.Get<string>(nameof(UserId));

    public string? OrderId { get; set; } = data.Get<string>(nameof(OrderId));

    public int State { get; set; } = data.Get<int>(nameof(State));

    public int PayIndex { get; set; } = data.Get<int>(nameof(PayIndex));
}
