using Game.Board;
using Game.Config;
using static Game.Events.ArchivementIDEnum;

namespace Game.Events;

/// <summary>Where in the profile each achievement finds its value.</summary>
internal static class ArchivementMeasure
{
    private const int StagesOfChallenge = 5;

    /// <summary>None for one that counts pieces and names no kind.</summary>
    public static int? Of(ArchivementData row, LocalUser user, StatisticsData statistics) => row.id switch
    {
        PassLevelNum => user.FinishedStageCount,
        GetStarNum => user.TotalStar,
        LoginCount => user.ContinuousLoginCount,
        StartChallengeCount => statistics.ChallengeStageFinished.Sum(),
        PassChallengeCount => statistics.ChallengeStageFinished.ElementAtOrDefault(StagesOfChallenge),
        SentimentCount => statistics.TotalSentiment,
        PetTotalLevelUp => statistics.PetTotalLevel,
        GiveMoneyToDevelopor or FirstPayment => statistics.HasPayment ? 1 : 0,
        HighScore => user.StageScores.DefaultIfEmpty().Max(),
        HighCombo => statistics.MaxCombo,
        RichMan => statistics.TotalCostGold,
        OneStepEatIce => statistics.MaxOneStepEatIce,
        OneStepEatCream => statistics.MaxOneStepEatCream,
        OneStepEatColor => statistics.MaxOneStepEatColorBomb,
        OneStepEatCage => statistics.MaxOneStepEatCage,
        OneStepEatTimeBomb => statistics.MaxOneStepEatTimeBomb,
        OneStepCollectBottle => statistics.MaxOneStepEatBottle,
        ZeroStepPass => statistics.LeftZeroStepInGame,
        OnecGameUse5MoreStep => statistics.MaxUseHammerInGame,
        _ => row.Color == TBlockColor.None ? null : statistics.TotalEatSomeBlocks.ElementAtOrDefault((int)row.Color - 1),
    };
}
