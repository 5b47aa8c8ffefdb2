using Game.Config;

namespace Game.Rewards;

/// <summary>The gift box that fills below a beginner's results is closed.</summary>
public static class UIGiftGuide
{
    public const int LastStage = 12;

    /// <summary>The player is still a beginner.</summary>
    public static bool IsForPlayer => LocalUser.Current.FinishedStageCount <= LastStage;

    /// <summary>A new stage was won, which the box has yet to show.</summary>
    public static void SetGiftGuidProgress()
    {
    }

    public static bool NeedGetReward() => false;
}
