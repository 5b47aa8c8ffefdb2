using Foundation;
using Game.App;
using Game.Config;
using Game.Events;

namespace Game.Shop;

/// <summary>The coins. Their count is the one in the save, so no grant can be added to a count that wasn't loaded.</summary>
internal sealed class Wallet
{
    private const string Currency = "Coins";
    private const int FewCoins = 100;

    /// <summary>Nobody comes by more than this honestly.</summary>
    private const int SpendingLimit = 100_000_000;

    /// <summary>Ticks. Offers want to know since when the player has been short of coins.</summary>
    private static readonly Saved<long> LowSince = new("LowCoinsTime", 0);

    private readonly ResourceTally _tally = new();

    public static Wallet Current => Only<Wallet>.GetOrCreate(static () => new Wallet());

    public static int Count { get => LocalUser.Current.Coins; set => LocalUser.Current.Coins = value; }

    public static void NoteIfLow()
    {
        if (Count < FewCoins && !LowSince.Exists)
        {
            LowSince.Value = GlobalVars.TimeNow.Ticks;
        }
    }

    public void Add(int count, bool withSound, string source)
    {
        if (count < 1)
        {
            return;
        }

        if (withSound)
        {
            News.Tell(BelongingsNews.CoinsAdded);
        }

        Count = Ledger.Sum(Count, count, Currency);
        if (Count > FewCoins)
        {
            LowSince.Delete();
        }

        _tally.Got(source, Currency, count);
    }

    public bool Take(int count, string source)
    {
        if (count >= 1 && Count > SpendingLimit && GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Log.Error("Coins Error!!!");
        }

        if (count < 1 || count > Count || Count > SpendingLimit)
        {
            return false;
        }

        Count -= count;
        LocalUser.Current.GameStatistics?.TotalCostGold += count;
        NoteIfLow();
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
        {
            Analytics.AttributionEvent("f1dz9r");
        }

        if (FestivalManager.Instance is { isFestivalMode: true } festival)
        {
            festival.CoinConsumeAnalytics(count);
        }

        _tally.Spent(source, Currency, count);
        return true;
    }

    public void SubmitDataToAnalytics()
    {
        if (_tally.Submit())
        {
            Analytics.ResetCustomDimensions();
        }
    }
}
