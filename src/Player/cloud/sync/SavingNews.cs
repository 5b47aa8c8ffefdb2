namespace Game.Cloud;

/// <summary>How an upload is doing that the player may want to know of.</summary>
public enum SavingNews
{
    Begun,
    Done,
    Failed,
}
