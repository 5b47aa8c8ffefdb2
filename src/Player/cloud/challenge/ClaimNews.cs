namespace Game.Cloud;

public enum ClaimNews
{
    /// <summary>The day's result couldn't be turned into reputation. It waits for another try.</summary>
    Failed,
}
