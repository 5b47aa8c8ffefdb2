using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;
using Game.Social;

namespace Game.Map;

/// <summary>Chooses the windows that stand beside the one before a stage.</summary>
public static class StageInfoStrip
{
    /// <summary>Below it: the beginner's gift box, the stages for a limited time or the ranks of friends.</summary>
    public static UIWindow? Bottom => !IsOfTheMap ? null
        : UIGiftGuide.IsUnfinished ? Windows.Get<UIGiftGuide>()
        : HasRanks ? Online : Offline;

    public static bool HasRanks => CloudStore.IsOnline;

    /// <summary>The chase's word on the newest stage.</summary>
    public static UIWindow? Tip =>
        ChasingManager.Instance is { IsActive: true } chase && chase.IsKeyInTime() && GlobalVars.CurStageNum == Newest && IsOfTheMap
            ? Windows.Get<UIChasingTip>()
            : null;

    private static int Newest => LocalUser.Current.StageAvailableCount;

    /// <summary>Festivals and riddles leave the number of the last stage on the map standing.</summary>
    private static bool IsOfTheMap => FestivalManager.Instance is not { isFestivalMode: true } && !GlobalVars.IsInRiddles;

    private static bool HasGiftBox =>
        GameEnviroment.Instance.OpenGiftGuide && !GiftBox.IsSkipped && Newest <= GiftBox.LastStage && GlobalVars.CurStageNum <= GiftBox.LastStage;

    private static bool HasTimeStages => TimeStageManager.Instance is { Active: true };

    private static UIWindow Online => HasGiftBox ? Windows.Get<UIGiftGuide>()
        : HasTimeStages && Newest >= TimeStageManager.FirstStage ? Windows.Get<UITimeStage>()
        : Windows.Get<UIRankBottom>();

    private static UIWindow? Offline => HasGiftBox ? Windows.Get<UIGiftGuide>()
        : HasTimeStages && Newest > TimeStageManager.FirstStage ? Windows.Get<UITimeStage>()
        : null;
}
