using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>
/// The account books a code and the save pays it, and the game can be killed in between. So the save notes its claim
/// before it asks, and strikes it in the tick in which it pays. A claim that is left is settled by the account's records.
/// </summary>
internal static class CodeClaims
{
    public static readonly PackedRecords<Claim> Open = new("RewardCodeClaims");

    private static readonly Saved<int> Count = new("RewardCodeClaimCount", 0);

    /// <summary>Each login settles what an earlier run has left.</summary>
    public static void SettleAtLogin() => CloudLoginManager.Instance?.OnLoginStateChange += static state =>
    {
        if (state == KiiLoginState.LoginSuccess)
        {
            Settle(CloudLoginManager.Instance.CurrentUser).ForEach(static paid => News.Tell(new ClaimPaid(paid)));
        }
    };

    /// <summary>The account has booked their codes, for this save or another.</summary>
    public static List<Claim> DecidedFor(CloudGameUser user) =>
        Open.Value.FindAll(claim => claim.UserId == user.UserId && user.UseCodes.Exists(use => use.RewordCode == claim.Reward.RewardCode));

    /// <returns>What the account's record has to name.</returns>
    public static string Add(CloudGameUser user, CloudReward reward)
    {
        Count.Value++;
        var claim = new Claim($"{GameClock.Current.Utc.Ticks}-{Count.Value}", user.UserId ?? "", reward);
        Open.Value = [.. Open.Value, claim];
        return claim.Name;
    }

    /// <summary>
    /// Pays the claims that the account has booked, and strikes all whose code is used. The others stay: a request
    /// without an answer may still arrive.
    /// </summary>
    /// <returns>What was paid.</returns>
    public static List<CloudReward> Settle(CloudGameUser user)
    {
        List<Claim> decided = DecidedFor(user);
        if (decided.Count == 0)
        {
            return [];
        }

        Open.Value = [.. Open.Value.ExceptBy(decided.Select(static claim => claim.Name), static claim => claim.Name)];
        List<CloudReward> won =
        [
            .. decided.Where(claim => user.UseCodes.Exists(use => use.Claim == claim.Name)).Select(claim => claim.Reward).DistinctBy(reward => reward.RewardCode),
        ];
        won.ForEach(CodePayout.Pay);
        if (won.Count > 0)
        {
            CloudLoginManager.Instance?.UploadUserData();
        }

        return won;
    }

    /// <param name="Name">Stands in the record that books it.</param>
    /// <param name="UserId">A save can change its account.</param>
    /// <param name="Reward">As it was then: the operators may take the code back before it is paid.</param>
    internal sealed record Claim(string Name, string UserId, CloudReward Reward);
}
