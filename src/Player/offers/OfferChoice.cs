namespace Game.Offers;

/// <summary>All that decides which offer is made to a player whose steps have run out. After a bomb it is always the normal one.</summary>
public sealed record OfferChoice
{
    private const int FewCoins = 90;

    public int Coins { get; init; }

    public bool OwnsBooster { get; init; }

    public bool HasPayment { get; init; }

    /// <summary>The pack has a price here, and the server's test doesn't keep it from this player.</summary>
    public bool IsPackOnSale { get; init; }

    /// <summary>There is a video for steps, and the last one is long enough ago.</summary>
    public bool IsVideoReady { get; init; }

    public bool IsGiftAdAvailable { get; init; }

    public bool HasPlayedOn { get; init; }

    /// <summary>The player has come far enough for discounts.</summary>
    public bool AreDiscountsOpen { get; init; }

    /// <summary>Advertisements are being tested, which lifts two of the conditions.</summary>
    public bool TestAD { get; init; }

    public OfferForm Form => this switch
    {
        { IsPackOnSale: true, HasPayment: false, OwnsBooster: false, Coins: < FewCoins } => OfferForm.Buy1,
        { IsVideoReady: true } or { IsGiftAdAvailable: false } or { HasPlayedOn: true } => OfferForm.Normal,
        { TestAD: true } or { OwnsBooster: false, AreDiscountsOpen: true } => OfferForm.Discount,
        _ => OfferForm.Normal,
    };
}
