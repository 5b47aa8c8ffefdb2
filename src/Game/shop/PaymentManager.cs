namespace Game.Shop;

/// <summary>What the profile keeps of purchases.</summary>
public static class PaymentManager
{
    public static int PurchaseCount { get; set; }

    /// <summary>In US dollars.</summary>
    public static float PurchaseInTotal { get; set; }
}
