namespace Game.Rewards;

public enum GiftOfferNews
{
    /// <summary>The server's offers have come.</summary>
    Listed,
}
