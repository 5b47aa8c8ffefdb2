namespace Game.Rewards;

public enum StreakNews
{
    LevelUp,
}
