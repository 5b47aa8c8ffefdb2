namespace Game.Events;

/// <summary>The tab on which an achievement stands. Only two have one.</summary>
public enum ArchivementType
{
    None,
    Normal,
    Special,
    Block,
}
