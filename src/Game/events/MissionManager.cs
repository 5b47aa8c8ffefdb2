using Game.App;

namespace Game.Events;

/// <summary>Missions are closed.</summary>
public sealed class MissionManager : BaseManager<MissionManager>
{
    public string GetCurMissionTitle() => "";
}
