namespace Game.Events;

public enum MissionNews
{
    /// <summary>Its reward can be claimed.</summary>
    Completed,
}
