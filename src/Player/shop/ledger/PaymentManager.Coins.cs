namespace Game.Shop;

/// <content>The coins. Features come here by way of the <see cref="Ledger"/>.</content>
public sealed partial class PaymentManager
{
    public void AddCoins(int count, bool bPlaySound, string source = "") => Wallet.Current.Add(count, bPlaySound, source);

    /// <summary>False when they are too few, and for a price of nothing.</summary>
    public bool ConsumeCoins(int count, string source = "") => Wallet.Current.Take(count, source);

    public void SubmitDataToAnalytics() => Wallet.Current.SubmitDataToAnalytics();
}
