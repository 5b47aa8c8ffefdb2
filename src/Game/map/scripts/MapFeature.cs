using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.IngameUi;

namespace Game.Map;

/// <summary>The map, which is made when it is first entered, and the windows that wait for it.</summary>
internal sealed class MapFeature : Feature
{
    public override string? Moving => Only<MapController>.Instance switch
    {
        null or { bActive: false } => null,
        _ when Windows.Front is not null || Windows.IsVisible<UIFTUE>() => null,
        { IsBusy: true } => "the head on the map",
        { Scroll.IsThere: false } => "the map",
        _ => null,
    };

    public override void AddTo(Dump dump)
    {
        dump.Add("map", () => Only<MapController>.Instance is { bActive: true } map ? Describe(map) : "none");
        dump.Add("backKeyLocked", () => GlobalVars.LockBackButton);
    }

    public override void AddTo(Script script, InputCommands hand)
    {
        script.Add("enter", line => line.Rest == "map" ? MapHand.EnterMap(hand) : MapHand.Enter(hand, line.Words.Length > 1 ? (int)Script.Number(line.Word(1)) : 0));
        script.Add("until map", line => GameCommands.Until(line, 2, () => Only<MapController>.Instance is { TakesInput: true, Scroll.IsThere: true }, () => "the map takes no finger"));
        script.Add("until walk", line => GameCommands.Until(line, 2, () => Only<MapController>.Instance is { HeadMoveFlow: not MapController.MoveFlow.None }, () => "the head rests"));
    }

    private static JsonObject Describe(MapController map) => new()
    {
        ["area"] = map.CurrentMapIndex + 1,
        ["camera"] = (int)MathF.Round(map.Scroll.TargetZ),
        ["atLimit"] = map.Scroll.TargetZ == map.Scroll.StartPos ? "start" : map.Scroll.TargetZ == map.Scroll.EndPos ? "end" : "none",
        ["walk"] = $"{map.HeadMoveFlow}",
        ["walkDue"] = Journey.IsWalkDue,
        ["storyDue"] = Journey.IsStoryDue,
        ["atGate"] = map.IsHeadStopInBlocker(),
        ["openPoints"] = map.Area.Points.OpenCount,
        ["boards"] = string.Join(',', map.Area.Boards.Keys),
        ["friends"] = string.Join(',', map.Area.Friends.Shown.Select(friend => $"{friend.DisplayName} at {friend.AvailabeStage}")),
    };
}
