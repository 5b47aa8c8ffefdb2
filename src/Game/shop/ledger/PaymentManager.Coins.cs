using Game.Config;

namespace Game.Shop;

/// <content>The coins. Features come here by way of the <see cref="Ledger"/>.</content>
public sealed partial class PaymentManager
{
    private readonly Wallet _wallet = new();

    public void AddCoins(int count, bool bPlaySound) => _wallet.Add(count, bPlaySound);

    /// <summary>False when they are too few, and for a price of nothing.</summary>
    public bool ConsumeCoins(int count) => _wallet.Take(count);

    /// <summary>The profile has come down from the cloud, and its coins hold.</summary>
    public void LoadCoins() => Wallet.Count = LocalUser.Current.Coins;

    /// <summary>The save was rolled back, and its coins hold.</summary>
    public void ReloadCoins() => LocalUser.Current.Coins = Wallet.Count;

    public void SubmitDataToAnalytics() => _wallet.SubmitDataToAnalytics();
}
