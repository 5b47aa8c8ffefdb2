using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>The chain of missions.</summary>
internal sealed class MissionFeature : Feature
{
    public override void Listen() => News.Listen<MissionNews>(static _ => InGameNoticeManager.Instance.AddMission());

    public override void AddTo(Dump dump) => dump.Add("mission", static () => MissionManager.Instance is not { } missions ? [] : new JsonObject
    {
        ["id"] = missions.GetCurMissionID(),
        ["type"] = missions.CurMission?.Type.ToString(),
        ["progress"] = missions.GetCurMissionProgress(),
        ["target"] = missions.GetCurMissionTargetProgress(),
        ["complete"] = missions.IsComplete,
    });

    public override void Check(ConfigCheck check) => MissionTable.Check(check);
}
