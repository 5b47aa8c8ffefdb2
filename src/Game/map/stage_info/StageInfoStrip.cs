using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;

namespace Game.Map;

/// <summary>Names the windows that stand beside the one before a stage.</summary>
public static class StageInfoStrip
{
    public const string Ranks = "UIRankBottom";

    /// <summary>Below it: the beginner's gift box, the stages for a limited time or the ranks of friends.</summary>
    public static string? Bottom => !IsOfTheMap ? null
        : UIGiftGuide.IsUnfinished ? nameof(UIGiftGuide)
        : HasRanks ? Online : Offline;

    public static bool HasRanks => CloudStore.IsOnline;

    /// <summary>The chase's word on the newest stage.</summary>
    public static string? Tip =>
        ChasingManager.Instance is { IsActive: true, State: ChasingState.GetBox } && GlobalVars.CurStageNum == Newest && IsOfTheMap
            ? nameof(UIChasingTip)
            : null;

    private static int Newest => LocalUser.Current.StageAvailableCount;

    /// <summary>Festivals and riddles leave the number of the last stage on the map standing.</summary>
    private static bool IsOfTheMap => FestivalManager.Instance is not { isFestivalMode: true } && !GlobalVars.IsInRiddles;

    private static bool HasGiftBox =>
        GameEnviroment.Instance.OpenGiftGuide && Newest <= GiftBox.LastStage && GlobalVars.CurStageNum <= GiftBox.LastStage;

    private static bool HasTimeStages => TimeStageManager.Instance is { Active: true };

    private static string Online => HasGiftBox && !DB.HasKey("JumpGiftGuide") ? nameof(UIGiftGuide)
        : HasTimeStages && Newest >= TimeStageManager.FirstStage ? nameof(UITimeStage)
        : Ranks;

    private static string? Offline => HasGiftBox && DB.HasKey("GuideRewardLevel") ? nameof(UIGiftGuide)
        : HasTimeStages && Newest > TimeStageManager.FirstStage ? nameof(UITimeStage)
        : null;
}
