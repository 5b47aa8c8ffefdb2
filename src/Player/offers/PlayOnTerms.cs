using Game.Board;
using Game.Shop;

namespace Game.Offers;

/// <summary>What is sold to a player who has lost, and at what price.</summary>
public static class PlayOnTerms
{
    /// <summary>What a booster, coins or money buy. A video brings fewer, and makes nothing dearer.</summary>
    public const int PaidSteps = 5;

    /// <summary>None where there is no playing on.</summary>
    public static PurchasedItem BoosterFor(TGameFailReason reason) => reason switch
    {
        TGameFailReason.StepLimit => PurchasedItem.ItemAfterGame_PlusStep,
        TGameFailReason.TimeBombIsBombed => PurchasedItem.ItemAfterGame_PlusBombTime,
        TGameFailReason.StepLimitAndTimeBombIsBombed => PurchasedItem.ItemAfterGame_PlusBombTimeAndStep,
        _ => PurchasedItem.None,
    };

    /// <param name="playedOn">How often this try has had the paid steps already.</param>
    public static int CalcItemPrice(int basePrice, int playedOn) => playedOn switch
    {
        0 => basePrice,
        1 => basePrice * 130 / 90,
        _ => basePrice * 2,
    };
}
