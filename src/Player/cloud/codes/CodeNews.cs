namespace Game.Cloud;

public enum CodeNews
{
    /// <summary>A code has opened stages further on.</summary>
    StagesJumped,
}
