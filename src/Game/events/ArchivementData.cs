namespace Game.Events;

/// <summary>An achievement: a ladder of targets, and how far the player has climbed.</summary>
public sealed class ArchivementData
{
    public ArchivementIDEnum id { get; init; }

    /// <summary>What each step asks for.</summary>
    public List<int> targets { get; init; } = [];

    /// <summary>The present step.</summary>
    public int currentProgress { get; set; }

    public ArchivementState state { get; set; }
}
