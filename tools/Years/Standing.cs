using Game.App;
using Game.Config;
using Game.Events;
using Game.Rewards;
using Game.Shop;

namespace Tools.Years;

/// <summary>How far a player has come, in numbers that never fall but by a log-out.</summary>
internal static class Standing
{
    private static readonly (string What, Keeper By, Func<long> Read)[] Numbers =
    [
        ("stages won", Keeper.Account, static () => LocalUser.Current.FinishedStageCount),
        ("stages open", Keeper.Account, static () => LocalUser.Current.StageAvailableCount),
        ("stars", Keeper.Account, static () => LocalUser.Current.StageStars.Sum(static stars => (long)stars)),
        ("stars of riddles", Keeper.Account, static () => LocalUser.Current.RiddleStars.Sum(static stars => (long)stars)),
        ("riddles' boxes", Keeper.Both, static () => LocalUser.Current.RiddleRewardProgress.Sum(static boxes => (long)boxes)),
        ("missions", Keeper.Account, static () => LocalUser.Current.CurMission),
        ("pets' levels", Keeper.Account, static () => PetManager.Instance!.TotalLevel),
        ("achievements' tiers", Keeper.Account, static () => ArchivementManager.Instance!.ArchivementList.Sum(static row => (long)row.TiersClaimed)),
        ("days of sign-in", Keeper.Both, static () => LocalUser.Current.DailyRewardedDay),
        ("the day", Keeper.Machine, static () => SteadyClock.Today.Ticks / TimeSpan.TicksPerDay),
        ("purchases", Keeper.Machine, static () => PaymentManager.PurchaseCount),
        ("most hearts", Keeper.Machine, static () => HeartManager.MaxHeartCount),
    ];

    /// <summary>Who remembers such a number.</summary>
    private enum Keeper
    {
        /// <summary>It is taken out of the save at a log-out.</summary>
        Account,

        /// <summary>The account learns it, and the save keeps it whoever plays.</summary>
        Both,

        Machine,
    }

    public static int Count => Numbers.Length;

    public static long[] Now => [.. Numbers.Select(static number => number.Read())];

    /// <param name="before">Of this machine, or what another has told the account.</param>
    /// <returns>None when nothing has been lost.</returns>
    public static string? FindLoss(long[] before, bool onlyShared = false) =>
        Describe(before, (by, was, now) => now < was && (by != Keeper.Machine || !onlyShared));

    /// <param name="most">What the account and the machine have ever had, taken together.</param>
    /// <returns>None when nothing of another player's has come along.</returns>
    public static string? FindSurplus(long[] most) => Describe(most, static (by, was, now) => now > was && by == Keeper.Account);

    /// <summary>What is left on a machine whose player has logged out.</summary>
    /// <param name="newcomer">Has done nothing yet.</param>
    public static long[] WithoutAccount(long[] standing, long[] newcomer) =>
        [.. Numbers.Select((number, i) => number.By == Keeper.Account ? newcomer[i] : standing[i])];

    private static string? Describe(long[] before, Func<Keeper, long, long, bool> isWrong)
    {
        IEnumerable<string> wrong = Numbers.Zip(before, Now)
            .Where(entry => isWrong(entry.First.By, entry.Second, entry.Third))
            .Select(static entry => $"{entry.First.What} {entry.Second} -> {entry.Third}");
        return string.Join(", ", wrong) is { Length: > 0 } text ? text : null;
    }
}
