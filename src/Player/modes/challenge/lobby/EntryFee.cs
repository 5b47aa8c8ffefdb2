using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Modes;

/// <summary>What a run costs: a ticket, else a video, else coins.</summary>
internal static class EntryFee
{
    private const PurchasedItem Ticket = PurchasedItem.Item_Challenge;

    /// <summary>In coins.</summary>
    public static int Price => CapsConfig.GetItemPrice(Ticket);

    /// <summary>It can be had without coins.</summary>
    public static bool IsFree => ChallengeManager.Tickets > 0 || EntryVideo.CanPlay;

    /// <summary>False without one.</summary>
    public static bool PayTicket() => Ledger.Spend(RewardValue.Item(Ticket), ChallengeManager.Reason);

    /// <summary>No run has come of it.</summary>
    public static void ReturnTicket() => Ledger.Grant(RewardValue.Item(Ticket), ChallengeManager.Reason);

    /// <summary>False when they are too few.</summary>
    public static bool PayCoins()
    {
        if (!Ledger.Spend(RewardValue.Coins(Price), ChallengeManager.Reason))
        {
            return false;
        }

        Analytics.ItemPurchase($"{Ticket}", 1, Price);
        Analytics.ItemUse($"{Ticket}", 1);
        return true;
    }
}
