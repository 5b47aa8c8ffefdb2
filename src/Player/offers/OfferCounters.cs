/*
 * Books losses and the ways of playing on in the current user's profile, sorted by the stage and
 * by how often it was lost without a win. CountLoss takes the defeat, the other methods what the
 * player did about it, with the counters by stage range kept apart in CountPaidSteps. Counters in
 * GameStatistics are skipped while that is null.
 */
using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Offers;

/// <summary>What the profile keeps of losses and of playing on.</summary>
internal static class OfferCounters
{
    private const int LastEarlyStage = 14;
    private const int LastMiddleStage = 29;
    private const int LastCountedStage = 39;
    private const int Stubborn = 3;
    private const int EnoughCoins = 90;

    private static LocalUser User => LocalUser.Current;

    private static int Stage => GlobalVars.CurStageNum;

    /// <summary>How often the stage was lost, as long as it was never won.</summary>
    private static int Failures => User.GameStatistics?.GetStageStatistics() is { WinCount: 0 } stage ? stage.GetFailCount() : 0;

    public static void CountLoss(PlayOnOffer offer)
    {
        if (Stage is >= 1 and <= LastEarlyStage)
        {
            User.ChangeHardScore(HardScores.NoMoreMove);
        }

        if (GameEnviroment.Instance.ABTestIncreaseIAP && Stage <= LastEarlyStage)
        {
            User.IAPTest_FailedCount1_15++;
        }
        else if (GameEnviroment.Instance.ABTestIncreaseIAP && Stage <= LastMiddleStage)
        {
            User.IAPTest_FailedCount16_30++;
        }

        // The item goes before the coins: a player who owns one and has 91 coins raises only this
        // counter. Failures is 0 without statistics, so GameStatistics can't be null in either
        // branch.
        if (Failures >= Stubborn && offer is { IsForStepsAlone: true, Owned: > 0 })
        {
            User.GameStatistics!.Failed3TimesWithItemCount++;
        }
        else if (Failures >= Stubborn && User.Coins > EnoughCoins)
        {
            User.GameStatistics!.Failed3TimesWithGoldCount++;
        }
    }

    /// <summary>However they were paid. The last of the three counters takes the stages of the other two as well.</summary>
    public static void CountPaidSteps()
    {
        if (Stage <= LastEarlyStage)
        {
            User.IAPTest_UseCoinsIn1_15++;
        }
        else if (Stage <= LastMiddleStage)
        {
            User.IAPTest_UseCoinsIn16_30++;
        }

        // Stage 20 raises the middle counter and this one, stage 35 this one alone, stage 40 none.
        if (Stage <= LastCountedStage)
        {
            User.IAPTest_UseCoinsIn31_40++;
        }
    }

    public static void CountBooster()
    {
        User.GameStatistics?.MaxUse5MoreStepInGame += 1;
        // Only a count of exactly three adds 1 here, while CountLoss takes three or more; after a
        // fourth loss this adds 0.
        User.GameStatistics?.UseAddStepItemAfterFail3Times += Failures == Stubborn ? 1 : 0;
    }

    public static void CountCoins(int price)
    {
        User.GameStatistics?.MaxUse5MoreStepInGame += 1;
        User.GameStatistics?.UseGoldAfterFail3Times += Failures == Stubborn ? 1 : 0;
        // Adds up the coins spent within challenge mode, even where there are no statistics.
        if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Challenge)
        {
            ChallengeManager.CostCoinsInChallenge += price;
        }
    }

    public static void CountDiscount()
    {
        User.GameStatistics?.MaxUse5MoreStepInGame += 1;
        User.ChangePayScore(PayScores.WatchRewardedVideo, 0);
    }
}
