namespace Game.Shop;

/// <summary>Somebody who still waits for the answer to an order. Unlike the order, a buyer doesn't outlast the wait.</summary>
/// <param name="Deadline">The tick at which the wait runs out, without those in which the store has asked a buyer.</param>
internal sealed record Buyer(Order Order, PaymentSubItem Product, Action? Callback, long Deadline, IPlace? Place);
