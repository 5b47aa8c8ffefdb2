using Game.Config;
using Game.Events;
using Game.Rewards;
using Game.Shop;

namespace Tools.Years;

/// <summary>How far a player has come, in numbers that never fall.</summary>
internal static class Standing
{
    private static readonly (string What, bool IsShared, Func<long> Read)[] Numbers =
    [
        ("stages won", true, static () => LocalUser.Current.FinishedStageCount),
        ("stages open", true, static () => LocalUser.Current.StageAvailableCount),
        ("stars", true, static () => LocalUser.Current.StageStars.Sum(static stars => (long)stars)),
        ("stars of riddles", true, static () => LocalUser.Current.RiddleStars.Sum(static stars => (long)stars)),
        ("riddles' boxes", true, static () => LocalUser.Current.RiddleRewardProgress.Sum(static boxes => (long)boxes)),
        ("missions", true, static () => LocalUser.Current.CurMission),
        ("pets' levels", true, static () => PetManager.Instance!.TotalLevel),
        ("achievements' tiers", true, static () => ArchivementManager.Instance!.ArchivementList.Sum(static row => (long)row.TiersClaimed)),
        ("days of sign-in", true, static () => LocalUser.Current.DailyRewardedDay),
        ("purchases", false, static () => PaymentManager.PurchaseCount),
        ("most hearts", false, static () => HeartManager.MaxHeartCount),
    ];

    public static long[] Now => [.. Numbers.Select(static number => number.Read())];

    /// <param name="before">Of this machine, or what another has told the account.</param>
    /// <returns>None when nothing has been lost.</returns>
    public static string? FindLoss(long[] before, bool onlyShared = false)
    {
        IEnumerable<string> lost = Numbers.Zip(Now, before)
            .Where(entry => entry.Second < entry.Third && (entry.First.IsShared || !onlyShared))
            .Select(entry => $"{entry.First.What} {entry.Third} -> {entry.Second}");
        return string.Join(", ", lost) is { Length: > 0 } text ? text : null;
    }
}
