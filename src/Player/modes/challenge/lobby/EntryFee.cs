using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Modes;

/// <summary>What a run costs: a ticket, else a video, else coins.</summary>
internal static class EntryFee
{
    private const PurchasedItem Ticket = PurchasedItem.Item_Challenge;

    /// <summary>A ticket is paid, and flies to the run that it opens. The power may fail before it lands.</summary>
    private static readonly Saved<bool> TicketFlies = new("ChallengeTicketFlies", false);

    /// <summary>In coins.</summary>
    public static int Price => CapsConfig.GetItemPrice(Ticket);

    /// <summary>It can be had without coins.</summary>
    public static bool IsFree => ChallengeManager.Tickets > 0 || EntryVideo.CanPlay;

    /// <summary>False without one.</summary>
    public static bool PayTicket()
    {
        TicketFlies.Value = Ledger.Spend(RewardValue.Item(Ticket), ChallengeManager.Reason);
        return TicketFlies.Value;
    }

    /// <summary>The run has begun, and nothing comes back any more.</summary>
    public static void Land() => TicketFlies.Delete();

    /// <summary>Gives back the ticket of which no run has come, if there is one.</summary>
    public static void ReturnTicket()
    {
        if (TicketFlies.Value)
        {
            TicketFlies.Delete();
            Ledger.Grant(RewardValue.Item(Ticket), ChallengeManager.Reason);
        }
    }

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
