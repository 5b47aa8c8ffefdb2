namespace Game.Cloud;

/// <summary>What became of a code that the player has typed.</summary>
public enum RewardState
{
    CodeHasBeenUsed,
    GetRewardSuccess,
    CodeNotExist,
    SeverError,
    UnLogin,
}
