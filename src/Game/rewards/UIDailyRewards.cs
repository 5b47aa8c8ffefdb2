namespace Game.Rewards;

/// <summary>The daily reward is closed.</summary>
public static class UIDailyRewards
{
    /// <summary>The placement of the video that gives it a second time.</summary>
    public const string videoId = "";
}
