/*
 * Hands Above delegates that look up their manager at each call, not when they are handed in, so
 * an answer follows whichever manager exists when a rule asks.
 */
using Game.Events;
using Game.Modes;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>Answers what the player's rules ask <see cref="Above"/>.</summary>
internal static class Answers
{
    /// <summary>
    /// Assigns and doesn't add, so a second call replaces the answers and no use is counted twice.
    /// </summary>
    public static void HandIn()
    {
        // The pattern fails on null too: without a manager the answer is false.
        Above.IsFestivalMode = static () => FestivalManager.Instance is { isFestivalMode: true };
        Above.IsChristmas = static () => FestivalManager.Instance is { IsChristmasActive: true };
        Above.ItemUsedInFestival = static () => FestivalManager.Instance?.ItemConsumeAnalytics();
        Above.CoinsSpentInFestival = static coins => FestivalManager.Instance?.CoinConsumeAnalytics(coins);
        Above.RiddleStages = static () => RiddleManager.Instance?.GetRiddleTotoalCount() ?? 0;
        Above.CurrentRiddleStage = static () => RiddleManager.Instance?.CurStageNum ?? 0;
        Above.HasSocialName = static () => SocialLoginManager.State == SocialLoginState.Success;
        // True if the shop lists an entry for the index, not if the player bought it.
        Above.IsSold = static index => PaymentManager.GetInstance().GetPaymentSubItem(index) is not null;
        // Reports one use per call, and drops it without a manager.
        Above.ItemCounts = static item => MissionManager.Instance?.InvokeMissionCumulative(MissionManager.MissionCase.UseItem, 1, item);
        Above.PetSkillCounts = static pet => MissionManager.Instance?.InvokeMissionCumulative(MissionManager.MissionCase.UsePetSkill, 1, pet);
        Above.NewChallengeTickets = ChallengeManager.RefreshChallengeChance;
    }
}
