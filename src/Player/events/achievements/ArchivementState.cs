namespace Game.Events;

/// <summary>How far the player is with the present step of an achievement.</summary>
public enum ArchivementState
{
    Collecting,
    CanGetReward,
    Finished,
}
