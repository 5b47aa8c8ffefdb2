using Foundation;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Social;

/// <summary>The coins for a social id that has never been connected. The button that was pressed says how many.</summary>
internal static class ConnectionGold
{
    public const int FromTitle = 50;
    public const int FromPopUp = 100;

    /// <summary>The account that is being renamed: the game may end after the cloud has done so, and before it hears of it.</summary>
    private static readonly Saved<string> OwedTo = new("SocialGoldOwedTo", "");

    private static readonly Saved<bool> IsHad = new("HasGiveFacebookGold", false);

    /// <summary>This save has been connected before, so its account has had the coins.</summary>
    public static bool WasHad => IsHad.Value;

    public static void PromiseTo(string userId) => OwedTo.Value = userId;

    /// <param name="userId">Of the account that has the social id already; none if there isn't any.</param>
    public static int DueFor(string? userId) => userId is null || userId == OwedTo.Value ? GlobalVars.GiveFacebookGold : 0;

    /// <inheritdoc cref="DueFor"/>
    public static void CancelUnlessDueFor(string? userId) => GlobalVars.GiveFacebookGold = DueFor(userId);

    /// <returns>What was paid.</returns>
    public static int Book()
    {
        int gold = GlobalVars.GiveFacebookGold;
        GlobalVars.GiveFacebookGold = 0;
        OwedTo.Delete();
        IsHad.Value = true;
        if (gold > 0)
        {
            Log.Info($"give facebook {gold} gold");
            Ledger.Grant(RewardValue.Coins(gold), "Facebook");
            Analytics.DesignEvent("GetFreeCoins:Connect To Facebook", gold);
            Analytics.CurrencyReward(FromPopUp, "BindToFacebook");
        }

        return gold;
    }
}
