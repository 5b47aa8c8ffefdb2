using Game.App;

namespace Game.Events;

/// <summary>Missions are closed.</summary>
public sealed class MissionManager : BaseManager<MissionManager>
{
    /// <summary>What a mission can ask for.</summary>
    public enum MissionCase
    {
        GetStars,
        FinishStageWithStar,
        FinishStage,
        UseItem,
        UsePetSkill,
    }

    public string GetCurMissionTitle() => "";

    /// <summary>Something was done that a mission might count. False when none did.</summary>
    public bool InvokeMissionCumulative(MissionCase invokeCase, int count, int value1 = 0, int value2 = 0) => false;

    /// <summary>Finishes the current mission if it is of this case and has what it asks for.</summary>
    public void InvokeMission(MissionCase invokeCase)
    {
    }
}
