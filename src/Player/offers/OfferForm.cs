namespace Game.Offers;

/// <summary>The boards on which playing on is offered.</summary>
public enum OfferForm
{
    /// <summary>A booster or coins, and a video for fewer steps.</summary>
    Normal,

    /// <summary>The same, with a hint that a video would lower the price.</summary>
    Discount,

    /// <summary>That video was watched.</summary>
    DiscountWon,

    /// <summary>A small pack for money.</summary>
    Buy1,
}
