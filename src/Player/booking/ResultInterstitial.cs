using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Booking;

/// <summary>Whether an advertisement comes with a result. Beginners get none, and who pays gets fewer.</summary>
internal sealed class ResultInterstitial : BaseManager<ResultInterstitial>
{
    private const int FirstStage = 15;

    /// <summary>Who pays is spared after every result up to the first of these, and after losses up to the second.</summary>
    private const int LastSparedWin = 30;
    private const int LastSparedLoss = 100;

    /// <summary>Results since the last one.</summary>
    private int _showCount;

    public static ResultInterstitial Instance => Only<ResultInterstitial>.Needed;

    private static GameEnviroment Edition => GameEnviroment.Instance;

    public void Try(StageOutcome outcome)
    {
        if (GlobalVars.Ads is not { } ads || !(Edition.TestAD || IsAllowed(ads, outcome.Stage)))
        {
            return;
        }

        GlobalVars.RefreshADInterval();
        bool due = ++_showCount >= ResultsBetween(outcome) || Edition.TestAD;
        if (due && ads.ShowInsertAD(withInterval: true, AdPlacement.Of("levelEnd")))
        {
            _showCount = 0;
            ads.HasPopAdsInGameMode = true;
            AdEvents.Send("Ads:ShowGameAD in RetryUI");
        }
    }

    private static bool IsAllowed(IAdsAdapter ads, int stage) => !ads.HasBuyRemoveAds && !AdFreeTest.HoldsPlayer
        && (Edition.OpenAdNetworkCloud || stage >= (GlobalVars.ABTest == 0 ? FirstStage : ServerFlag.Instance.GetIntFlag("OpenAdLevel", FirstStage)));

    private static int ResultsBetween(StageOutcome outcome) => LocalUser.Current.GetPayLevel() switch
    {
        _ when Edition.OpenAdNetworkCloud || !outcome.IsOfTheMap || outcome.Stage > (outcome.IsWon ? LastSparedWin : LastSparedLoss) => 0,
        PayLevel.Miser => 0,
        PayLevel.Normal => 2,
        _ => 3,
    };
}
