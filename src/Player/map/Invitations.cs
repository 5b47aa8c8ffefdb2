using Game.Config;
using Game.Events;
using Game.Rewards;
using Game.Shop;

namespace Game.Map;

/// <summary>Whom the map invites to the day's sign-in and to the wheel: players who have never paid.</summary>
internal static class Invitations
{
    private const int MostDrawsBeforeFreeTicket = 2;

    /// <summary>Lets a script or a test spare its player the sign-in, and the invitations to the challenge that follow the first.</summary>
    public static Func<bool>? AreSpared { get; set; }

    public static bool ComeAgain => AreSpared?.Invoke() != true;

    public static bool HasSignIn =>
        PaymentManager.PurchaseCount == 0 && User.StageAvailableCount >= CapsConfig.Instance.OpenDailyRewardsStageNum && SignIn.Instance is not null;

    /// <summary>Today's reward has yet to be taken.</summary>
    public static bool IsSignInDue => HasSignIn && SignIn.IsDue;

    public static bool HasWheel =>
        PaymentManager.PurchaseCount == 0 && User.FinishedStageCount >= CustomConfig.OpenLuckyDrawStage && !Journey.IsWalkDue && LuckyWheel.IsOpen;

    private static LocalUser User => LocalUser.Current;

    /// <summary>True for who can spin for nothing, if only by the ticket that comes with the invitation.</summary>
    public static bool InviteToWheel(bool hasVideo)
    {
        GiveTicket();
        return HasWheel && (hasVideo || LuckyWheel.Tickets > 0);
    }

    /// <summary>On the first visit of a day, who has hardly used the wheel and has no ticket gets one.</summary>
    public static void GiveTicket()
    {
        if (HasWheel && User.LoginCountToday == 0 && LuckyWheel.FreeSpins + User.LukyDrawWithGoldCount <= MostDrawsBeforeFreeTicket && LuckyWheel.Tickets == 0)
        {
            LuckyWheel.GivenTickets.Value++;
            Ledger.Grant(RewardValue.Item(PurchasedItem.ItemDrawChance), "Spin");
        }
    }
}
