using Game.App;

namespace Game.Events;

/// <summary>Stages for a limited time are closed.</summary>
public sealed class TimeStageManager : BaseManager<TimeStageManager>
{
    public bool Active { get; set; }
}
