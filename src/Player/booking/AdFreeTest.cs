/*
 * Review ends the player's ad-free time when a first win at a checkpoint stage fails its test.
 * StageBookkeeping calls it before ResultInterstitial reads HoldsPlayer, so a failed test already
 * counts for the advertisement of that same win.
 */
using Game.App;
using Game.Config;

namespace Game.Booking;

/// <summary>The test that spares new players interstitials, for as long as they spend coins or never lose.</summary>
internal static class AdFreeTest
{
    private const int LastStage = 40;

    public static bool HoldsPlayer => GameEnviroment.Instance.ABTestIncreaseIAP && LocalUser.Current.IAPTest_HideAd;

    public static void Review(StageOutcome won)
    {
        LocalUser user = LocalUser.Current;
        // Null means no checkpoint. Without spent coins, one counted loss fails 15 or 30; at 40
        // losses don't matter.
        bool? passed = won.Stage switch
        {
            15 => user.IAPTest_UseCoinsIn1_15 != 0 || user.IAPTest_FailedCount1_15 < 1,
            30 => user.IAPTest_UseCoinsIn16_30 != 0 || user.IAPTest_FailedCount16_30 < 1,
            LastStage => user.IAPTest_UseCoinsIn31_40 != 0,
            _ => null,
        };
        if (!HoldsPlayer || passed is null)
        {
            return;
        }

        if (passed.Value)
        {
            Analytics.DesignEvent($"IAPTest:Pass{won.Stage}WithHideAD");
        }

        // Passing 15 or 30 keeps the flag; 40 clears it either way.
        if (!passed.Value || won.Stage == LastStage)
        {
            user.IAPTest_HideAd = false;
        }
    }
}
