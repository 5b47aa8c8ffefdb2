using Game.App;

namespace Game.Events;

/// <summary>Stages for a limited time are closed.</summary>
public sealed class TimeStageManager : BaseManager<TimeStageManager>
{
    public bool Active { get; set; }

    /// <summary>The stage that is to be reached in time; 0 for none.</summary>
    public int TargetStage { get; set; }

    public bool IsTimeStage(int stage) => stage == TargetStage;

    /// <summary>The head has come to this stage.</summary>
    public void Finished(int stage)
    {
    }

    /// <summary>Sets a new target, if one is due.</summary>
    public void StartTimeStage()
    {
    }

    /// <summary>Says what waits at the target.</summary>
    public void ShowRewards(int stage)
    {
    }
}
