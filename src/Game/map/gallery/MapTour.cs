using System.Numerics;
using Engine.Scenes;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>For the gallery: flies over an area from its start to its end, and back.</summary>
public sealed class MapTour : Component
{
    private const float Seconds = 10;
    private const int OpenPoints = 14;

    private Node? _map;
    private Node _target = null!;
    private double _start;

    /// <summary>Counted from 1.</summary>
    public int Area { get; set; } = 1;

    /// <summary>Goes on into the next area in place of flying back, and shows all that the game can put on them.</summary>
    public bool WithGuests { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart() => Enter();

    protected override void OnDestroy() => _map?.Destroy();

    protected override void OnTick()
    {
        if (WithGuests && Scene.Clock.TickTime - _start >= Seconds)
        {
            _map!.Destroy();
            Area = (Area % MapAreas.Count) + 1;
            Enter();
        }

        float way = 1 - Math.Abs(1 - (float)((Scene.Clock.TickTime - _start) / Seconds % 2));
        _target.Position = new Vector3(0, 0, float.Lerp(CapsConfig.MapStartPosZ, CapsConfig.MapAreaEndPoszArray[Area - 1], way));
    }

    private void Enter()
    {
        _start = Scene.Clock.TickTime;
        Node map = _map = ResourceManager.Singleton.Create("StartObjects/Map3D", Scene.Root)!;
        Node area = ResourceManager.Singleton.Create($"Map/MapArea{Area}", map)!;
        area.Get<MapArea>()!.HangSkyFrom(map.Find("Horizon")!);
        _target = map.Find("CameraTarget")!;
        foreach (Node point in area.Find("StageButtons")!.Children)
        {
            int index = point.SiblingIndex;
            int stage = MapAreas.FirstStageOf(Area - 1) + index;
            point.Find("Number")!.Active = index < OpenPoints;
            if (index < OpenPoints)
            {
                point.Find<MeshAtlas>("Point")!.spriteName = $"MapPointStar{(index + 1 < OpenPoints ? 3 - (index % 3) : 0)}{(CapsConfig.IsHardStage(stage) ? "_hard" : "")}";
                point.Find<StageNumber3D>("Number")!.SetStageNumber(stage);
            }
        }

        if (WithGuests)
        {
            new SampleGuests(map, area).PutAll();
        }
    }
}
