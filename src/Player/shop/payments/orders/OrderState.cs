namespace Game.Shop;

/// <summary>How far an order has come. It only ever goes forward.</summary>
public enum OrderState
{
    /// <summary>Perhaps paid; the store hasn't said so yet.</summary>
    Open,

    /// <summary>The goods are booked. The store still reports it at each start.</summary>
    Delivered,

    /// <summary>The store knows that it was delivered.</summary>
    Finished,
}
