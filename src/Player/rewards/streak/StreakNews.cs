namespace Game.Rewards;

public enum StreakNews
{
    LevelUp,

    /// <summary>The level of the last round is gone.</summary>
    RoundOver,
}
