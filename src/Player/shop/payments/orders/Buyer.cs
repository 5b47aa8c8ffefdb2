namespace Game.Shop;

/// <summary>Somebody who still waits for the answer to an order. Unlike the order, a buyer doesn't outlast the wait.</summary>
/// <param name="Deadline">When the wait runs out, by the time of the <see cref="Checkout"/>.</param>
internal sealed record Buyer(Order Order, PaymentSubItem Product, Action? Callback, long Deadline, IPlace? Place);
