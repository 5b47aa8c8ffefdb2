namespace Game.Map;

/// <summary>When a stage tells its story.</summary>
public enum DialogTriggerPos
{
    StageStart,
    StageEnd,
}
