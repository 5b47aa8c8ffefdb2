/*
 * Builds offers in code and makes one of them stand, without a file in the cloud. Paid and ByVideo
 * differ in PayIndex and Sale and share the rest through Make; Stand then hands the offer to
 * GiftBagManager and checks that it was taken.
 */
using Game.Config;
using Game.Rewards;

namespace Game.Tests.GiftOffers;

/// <summary>Offers that suit anybody, for tests that need one to stand.</summary>
internal static class TestOffers
{
    public const GiftBagManager.PopPos AtLogin = GiftBagManager.PopPos.Login;

    public static CloudGiftBag Paid(string goods = "gold:100", string name = "GiftWeekend", int hours = 24) => Make(goods, name, hours, payIndex: 12, sale: 0.63f);

    public static CloudGiftBag ByVideo(string goods, string name) => Make(goods, name, 24, CloudGiftBag.ByVideo, sale: 3);

    /// <summary>Makes it the only offer, and has it chosen. The player must be logged in.</summary>
    public static void Stand(CloudGiftBag offer)
    {
        GiftBagManager gifts = GiftBagManager.Instance!;
        // The old offer is removed first, so that PopGift has to choose again, from a list of one.
        // If a condition ruled it out, the check below would fail here and not later in a test.
        gifts.RemovePopGift();
        gifts.GiftBags = [offer];
        gifts.PopGift(AtLogin, null, fromHud: true);
        Assert.Same(offer, gifts.GetCurrent(AtLogin));
    }

    /// <summary>
    /// The huge UIPopCount keeps the offer from being used up by showing it. The goods use the same
    /// text form as the offer files, such as "gold:100".
    /// </summary>
    private static CloudGiftBag Make(string goods, string name, int hours, int payIndex, float sale) => new()
    {
        Id = 99,
        GiftName = name,
        Rewards = CapsConfig.TranslateStrToRewards(goods),
        PayIndex = payIndex,
        Price = 14.99f,
        OriginalPrice = 39.99f,
        Sale = sale,
        Duration = hours,
        CD = 24,
        Active = true,
        PopPosition = AtLogin,
        UIPopCount = int.MaxValue,
        PayCount = -1,
        HeartCount = -1,
    };
}
