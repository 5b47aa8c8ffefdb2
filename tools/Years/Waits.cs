using Game.Cloud;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Tools.Years;

/// <summary>What comes by itself. After a few quiet days all of it must have come, whatever clocks have shown before.</summary>
internal static class Waits
{
    /// <summary>Longer than any of them.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromDays(2);

    private static readonly (string What, Func<WillingStore, bool> HasCome)[] All =
    [
        ("all hearts", static _ => HeartManager.IsFull),
        ("the day's reward", static _ => !Invitations.HasSignIn || SignIn.IsDue),
        ("the wheel's video", static _ => LuckyWheel.UntilVideo <= TimeSpan.Zero),
        ("the free coins' video", static _ => FreeCoins.IsDue),
        ("the energy of Halloween", static _ => FestivalManager.Instance!.halloweenActivity!.energy.IsFull),
        ("the lives of Christmas", static _ => FestivalManager.Instance!.christmasActivity!.EnergyCount > 0),
        ("the videos of Halloween", static _ => FestivalManager.Instance!.halloweenActivity!.MayWatchVideo),
        ("the videos of Christmas", static _ => FestivalManager.Instance!.christmasActivity!.MayWatchVideo),
        ("a riddle's box", static _ => RiddleManager.Instance!.Riddles.All(static riddle => riddle.SecondsLeft == 0)),
        ("the subscription's box", static _ => !SubscribeManager.Instance!.SubscribeValidity() || SubscribeManager.Instance.IsRewardDue),
        ("the challenge's ticket", static _ => !CloudStore.IsLoggedIn || !ChallengeManager.HasOpenChallenge || ChallengeManager.Tickets > 0),
        ("what was paid", static store => store.IsSettled && PaymentManager.PurchaseCount == store.Sold),
        ("the codes' rewards", static _ => CodeClaims.DecidedFor(CloudGameUser.Current) is []),
        ("the answers of the cloud", static _ => CloudTransport.Instance is { Pending: 0 }),
    ];

    public static string? FindEndless(WillingStore store) =>
        string.Join(", ", All.Where(wait => !wait.HasCome(store)).Select(static wait => wait.What)) is { Length: > 0 } endless ? endless : null;
}
