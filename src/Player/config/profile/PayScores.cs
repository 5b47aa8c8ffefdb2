namespace Game.Config;

/// <summary>What tells how likely somebody is to buy. The first three are thresholds of the score.</summary>
public enum PayScores
{
    MiserScore,
    NormalScore,
    PayTrendScore,
    CloseMallIn2Sec,
    CloseGiftIn2Sec,
    WatchGiftVideo,
    WatchRewardedVideo,
    NoHeartQuit,
    StayInGift5Sec,
    ClickGiftInStore,
    OpenMall,
    TryToBuy,
    Challenger,
    PetUser,
    Buy,
}
