namespace Game.Rewards;

public enum PiggyNews
{
    /// <summary>A full one is worth a reminder.</summary>
    WaitsToBeOpened,

    Opened,
}
