namespace Game.Shop;

/// <summary>Coins, and what the profile keeps of purchases.</summary>
public sealed partial class PaymentManager
{
    private PaymentManager() => Only<PaymentManager>.Set(this);

    public static int PurchaseCount { get; set; }

    /// <summary>In US dollars.</summary>
    public static float PurchaseInTotal { get; set; }

    /// <summary>It is made when it is first asked for.</summary>
    public static PaymentManager GetInstance() => Only<PaymentManager>.Instance ?? new PaymentManager();
}
