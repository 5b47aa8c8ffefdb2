namespace Game.Rewards;

/// <summary>The piggy banks that follow one another.</summary>
public enum PiggyType
{
    Null,
    Free,
    Level1,
    Level2,
    Level3,
    Finish,
}
