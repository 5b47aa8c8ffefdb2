/*
 * Pays out a reward code and words the message about it. Pay books coins, hearts or pet points
 * through the ledger, switches on the developer mode, or moves the player's progress through
 * JumpTo. Describe reads the player's current hearts and open stage, so it has to come after Pay
 * to name the new numbers. A kind that neither switch knows pays nothing and gives no message.
 */
using Game.App;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Shop;

namespace Game.Cloud;

/// <summary>What each kind of code gives, and how the player is told.</summary>
internal static class CodePayout
{
    private const string Reason = "RewardCode";
    private const int StarsOfJumpedStage = 3;
    private const int ScoreOfJumpedStage = 99999;

    public static void Pay(CloudReward reward)
    {
        // A reward without an amount counts as 0.
        int amount = reward.Amount ?? 0;
        switch (reward.RewardType)
        {
            case RewardCodeGives.Gold:
                Ledger.Grant(RewardValue.Coins(amount), Reason);
                Analytics.DesignEvent("GetFreeCoins:CloudRewardCode", amount);
                Analytics.CurrencyReward(amount, "Cloud Reward Code");
                GlobalVars.Sounds?.PlaySound("Purchase");
                break;
            case RewardCodeGives.Heart:
                Ledger.GrantHearts(amount, Reason);
                break;
            case RewardCodeGives.CP:
                Ledger.Grant(RewardValue.PetPoints(amount), Reason);
                break;
            case RewardCodeGives.JumpStage:
                // Capped because JumpTo fills that many entries of the star and score arrays,
                // which would throw beyond their end.
                JumpTo(Math.Min(amount, CapsConfig.TotalStageCount));
                break;
            case RewardCodeGives.OpenDev:
                GameEnviroment.Instance.OpenDevModeOnMobile = true;
                break;
        }
    }

    /// <summary>Once it is paid. None for the kinds that aren't spoken of.</summary>
    public static (string Words, string Picture)? Describe(CloudReward reward) => reward.RewardType switch
    {
        RewardCodeGives.Gold => (Localization.Get("RewardCodeGold", reward.Amount), "Coin2"),
        RewardCodeGives.Heart => (Localization.Get("RewardCodeHeart", reward.Amount, HeartManager.HeartCount), "NewsHeart"),
        RewardCodeGives.CP => (Localization.Get("RewardCodeCP", reward.Amount), "BoxPetPoint"),
        RewardCodeGives.JumpStage => (Localization.Get("JumpStageSuccess", LocalUser.Current.StageAvailableCount), "NewsRocket"),
        _ => null,
    };

    /// <summary>
    /// Makes the player's record look as if the first stages had all been won. With 100 stages, 40
    /// leaves 40 finished and 41 open, while 100 leaves 100 for both, as there is no next one.
    /// </summary>
    private static void JumpTo(int finished)
    {
        LocalUser user = LocalUser.Current;
        user.FinishedStageCount = finished;
        user.StageAvailableCount = Math.Min(finished + 1, CapsConfig.TotalStageCount);
        // Stars are wiped first so that stages after the jump hold none, even if they had been
        // played.
        Array.Clear(user.StageStars);
        Array.Fill(user.StageStars, StarsOfJumpedStage, 0, finished);
        Array.Fill(user.StageScores, ScoreOfJumpedStage, 0, finished);
        // Has to follow the filling, or the sum would be that of the old stars.
        user.SumStars();
        // The record in memory and the stored values are separate, so each changed value is
        // written out too.
        DB.SetIntArray("StageStars", user.StageStars);
        DB.SetIntArray("StageScores", user.StageScores);
        DB.SetInt("StageAvailableCount", user.StageAvailableCount);
        DB.SetInt("FinishedStageCount", user.FinishedStageCount);
        // Achievements and map come last, when the new progress is complete; either is skipped if
        // it doesn't exist at the moment.
        ArchivementManager.Instance?.RefreshArchivement();
        MapController.Instance?.ChangeMapArea(0, bforce: true);
    }
}
