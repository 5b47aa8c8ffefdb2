using Engine.Scenes;
using Engine.Touch;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The points of an area's stages, closed or open, and the light on the newest.</summary>
internal sealed class StagePoints(MapController map, LoadedArea area)
{
    /// <summary>None until the newest point has been in this area.</summary>
    public Node? HelpParticle { get; private set; }

    public int OpenCount => Enumerable.Range(area.FirstStage, area.PointCount).Count(stage => area.PointOf(stage).Get<BoxCollider>()!.Enabled);

    public void RefreshMapStages()
    {
        for (int stage = area.FirstStage; stage < area.FirstStage + area.PointCount; stage++)
        {
            area.PointOf(stage).Active = Exists(stage);
            RefreshStage(stage);
        }
    }

    public void RefreshStage(int stage)
    {
        if (!Exists(stage))
        {
            return;
        }

        Node point = area.PointOf(stage);
        bool open = stage <= Journey.Reached || GlobalVars.DeveloperMode;
        area.Boards.ShowOfStage(stage, ahead: !open);
        area.Friends.RefreshFriendHeads(stage);
        point.Get<BoxCollider>()!.Enabled = open;
        point.Get<MapSpot>()!.Tapped = () => map.OnStageClicked(stage);
        point.Find("Number")!.Active = open;
        if (open)
        {
            point.Find<StageNumber3D>("Number")!.SetStageNumber(stage);
            map.RefreshStageSprites(stage, point);
        }
        else
        {
            point.Find<MeshAtlas>("Point")!.spriteName = "MapPoint_NotOpen";
        }
    }

    public void SetStageHelp(bool vis)
    {
        vis &= area.Holds(Journey.Newest) && Journey.Reached == Journey.Newest && !Journey.IsAtClosedGate;
        if (vis)
        {
            Node point = area.PointOf(Journey.Newest);
            HelpParticle ??= area.Put("LevelHelpEffect", point);
            HelpParticle.WorldPosition = point.WorldPosition;
            Perch.Any(HelpParticle, point);
        }

        map.PlayLevelHelpParticle(vis);
    }

    private bool Exists(int stage) => area.Holds(stage) && stage <= CapsConfig.TotalStageCount;
}
