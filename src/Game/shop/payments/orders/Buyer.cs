using Game.App;

namespace Game.Shop;

/// <summary>Somebody who still waits for the answer to an order. Unlike the order, a buyer doesn't outlast the wait.</summary>
/// <param name="Deadline">The tick at which the wait runs out.</param>
/// <param name="State">Who has gone into a stage or out of it doesn't wait any more.</param>
/// <param name="Window">The pop-up in which the order was placed, if there was one.</param>
internal sealed record Buyer(Order Order, PaymentSubItem Product, Action? Callback, long Deadline, State? State, UIWindow? Window)
{
    public bool HasAskedStore { get; set; }
}
