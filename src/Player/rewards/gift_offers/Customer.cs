/*
 * Decides whether an offer suits the player. Now gathers the account, purchase counters, hearts
 * and clocks into one snapshot, and Matches tests an offer against it, stopping at the first
 * condition that fails. GiftBagManager takes a fresh snapshot for each offer it tests, so nothing
 * is remembered between two tests.
 */
using Game.App;
using Game.Booking;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>All about a player at one moment that an offer's conditions ask for.</summary>
public sealed record Customer
{
    /// <summary>A special date of this year or before stands for none.</summary>
    private const int NoYear = 2000;

    public DateTime Today { get; init; }

    /// <summary>
    /// Fractional, so a RegDay of 1 needs 24 full hours, not just a change of date.
    /// </summary>
    public double DaysRegistered { get; init; }

    public int Stage { get; init; }

    public int Coins { get; init; }

    /// <summary>With those in the bag that give one each.</summary>
    public int Hearts { get; init; }

    public float Spent { get; init; }

    /// <summary>
    /// Compared only for a positive PayCount: 2 asks for at least 3 purchases. A PayCount of 0
    /// looks at Spent instead.
    /// </summary>
    public int Purchases { get; init; }

    public double DaysSincePurchase { get; init; }

    public int StagesSincePurchase { get; init; }

    public int LossesInARow { get; init; }

    /// <summary>
    /// Ticks that are no date become year 1, which makes this huge and passes any ordinary StopDay.
    /// </summary>
    public double DaysSinceNewStage { get; init; }

    public int StartsToday { get; init; }

    /// <param name="registered">By the steady clock.</param>
    public static Customer Now(DateTime registered)
    {
        LocalUser user = LocalUser.Current;
        return new Customer
        {
            Today = GlobalVars.TimeNow.Date,
            DaysRegistered = (SteadyClock.UtcNow - registered).TotalDays,
            Stage = user.StageAvailableCount,
            Coins = user.Coins,
            Hearts = HeartManager.HeartCount + GameUserItemManager.Instance.GetItemCountByItemType(PurchasedItem.Item_AddOneHeart, UserItemType.Normal),
            Spent = PaymentManager.PurchaseInTotal,
            Purchases = PaymentManager.PurchaseCount,
            DaysSincePurchase = (SteadyClock.Now - PaymentManager.PurchaseTime).TotalDays,
            StagesSincePurchase = user.StageAvailableCount - PaymentManager.PurchaseStage,
            LossesInARow = StageCounters.LossesInARow.Value,
            DaysSinceNewStage = (SteadyClock.UtcNow - OfferSlot.TimeOf(StageProgress.LastOpening.Value)).TotalDays,
            StartsToday = user.LoginCountToday,
        };
    }

    /// <param name="anyDate">The offer's special date isn't asked for.</param>
    public bool Matches(CloudGiftBag offer, bool anyDate = false) =>
        (offer.RegDay <= 0 || DaysRegistered >= offer.RegDay)
        && IsBetween(Stage, offer.StageFrom, offer.StageTo)
        && IsBetween(Coins, offer.GoldFrom, offer.GoldTo)
        && IsBetween(Spent, offer.PayFrom, offer.PayTo)
        && (offer.PayCount < 0 || (offer.PayCount == 0 ? Spent == 0 : Purchases > offer.PayCount))
        && IsBetween(DaysSincePurchase, offer.NoPayDay)
        && IsBetween(StagesSincePurchase, offer.NoPaySpace)
        && LossesInARow >= offer.FailCount
        && (offer.HeartCount < 0 || Hearts <= offer.HeartCount)
        && IsBetween(DaysSinceNewStage, offer.StopDay)
        && (offer.Week <= 0 || (int)Today.DayOfWeek + 1 == offer.Week)
        && StartsToday >= offer.LoginCount
        && (anyDate || IsTheDayOf(offer));

    /// <summary>
    /// Both ends are excluded: 10 to 20 admits 11 and 19, but neither 10 nor 20. Conditions with
    /// only a minimum leave out the upper end, whose default of 0 keeps it open.
    /// </summary>
    private static bool IsBetween(double value, double from, double to = 0) => (from <= 0 || value > from) && (to <= 0 || value < to);

    /// <summary>
    /// Both dates are midnights, so the hours come in steps of 24: a Duration of 24 admits the
    /// special day alone, 25 the next day too, and 0 no day at all. A date left out reads as year 1
    /// and passes.
    /// </summary>
    private bool IsTheDayOf(CloudGiftBag offer) =>
        offer.SpecialDate.Year <= NoYear || ((Today - offer.SpecialDate.Date).TotalHours is >= 0 and var hours && hours < offer.Duration);
}
