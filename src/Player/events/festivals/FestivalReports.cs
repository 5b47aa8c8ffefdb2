using Game.App;
using Game.Shop;

namespace Game.Events;

/// <summary>What the analytics hear of the festivals.</summary>
internal static class FestivalReports
{
    public static void Announced(FestivalType type) => Analytics.SharedEvent(type == FestivalType.Christmas ? "christmas:christmas_pop" : "halloweenevents:halloween_emerge");

    public static void Joined(FestivalType type) => Analytics.SharedEvent(type == FestivalType.Christmas ? "christmas:christmas_joinin" : "halloweenevents:halloween_player");

    public static void Passed(int stage)
    {
        if (stage is 5 or 10)
        {
            Analytics.SharedEvent($"halloweenevents:{stage}levelpass");
        }
    }

    public static void CoinsSpent(FestivalType type, int coins)
    {
        string id = type == FestivalType.Christmas ? "christmas:christmas_coins" : "halloweenevents:coin_consume";
        Analytics.DesignEvent($"{id}:", coins);
        Analytics.CustomEvent(id, "coin", coins);
    }

    public static void ItemUsed() => Analytics.SharedEvent("halloweenevents:item_consume");

    public static void VideoAsked(FestivalType type)
    {
        if (type == FestivalType.Christmas)
        {
            Analytics.DesignEvent("christmas:christmas_ads");
        }
        else
        {
            AdEvents.Send("Ads:Halloween");
        }
    }

    public static void ChristmasReset() => Analytics.SharedEvent("christmas:christmas_reset");

    public static void ChristmasBonus(string kind, string field, int number)
    {
        Analytics.DesignEvent($"christmas:bouns_{kind}_{number}");
        Analytics.CustomEvent($"christmas:bouns_{kind}", field, number);
    }
}
