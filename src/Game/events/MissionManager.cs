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
        FriendsCount,
        UpgragePet,
        UnlockPet,
        Challenge,
    }

    /// <summary>How far the current mission has come, and how far it must; none without a mission.</summary>
    public (int Progress, int Target)? Current { get; set; }

    public bool MissionAvailable() => Current is not null;

    public int GetCurMissionProgress() => Current?.Progress ?? 0;

    public int GetCurMissionTargetProgress() => Current?.Target ?? 0;

    public string GetCurMissionTitle() => "";

    /// <summary>Goes on with this one, which the account may have brought.</summary>
    public void ChangeMission(int missionID)
    {
    }

    /// <summary>Something was done that a mission might count. False when none did.</summary>
    public bool InvokeMissionCumulative(MissionCase invokeCase, int count, int value1 = 0, int value2 = 0) => false;

    /// <summary>Finishes the current mission if it is of this case and has what it asks for.</summary>
    public void InvokeMission(MissionCase invokeCase)
    {
    }
}
