namespace Game.Shop;

/// <summary>News: an order was delivered.</summary>
/// <param name="Buyer">None if nobody waited for it any more.</param>
/// <param name="Callback">What the buyer wanted to follow.</param>
internal readonly record struct OrderArrived(Order Order, PaymentSubItem? Product, Buyer? Buyer, Action? Callback);
