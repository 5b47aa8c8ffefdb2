using Engine.Scenes;
using Game.App;

namespace Game.Map;

/// <summary>The ways out of an area, at its two ends.</summary>
internal sealed class MapPortals
{
    private readonly MapController _map;
    private readonly LoadedArea _area;

    public MapPortals(MapController map, LoadedArea area)
    {
        _map = map;
        _area = area;
        ToNext = area.Node.Find("PortalToNextArea");
        ToLast = area.Node.Find("PortalToLastArea");
        ToNext?.Get<MapSpot>()?.Tapped = OnPortalToNextArea;
        ToLast?.Get<MapSpot>()?.Tapped = OnPortalToLastArea;
        if (ToLast is not null)
        {
            area.Put("PortalToLastAreaEffect", ToLast);
        }
    }

    public Node? ToNext { get; }

    public Node? ToLast { get; }

    /// <summary>The way on is there once a stage beyond is open.</summary>
    public void RefreshPortals()
    {
        bool open = (_area.LastStage < Journey.Newest && !_map.Flash.HidesTheWay) || GlobalVars.DeveloperMode;
        ToNext?.Active = open;
        _area.Node.Find("PortalToNextAreaEffect")?.Active = open;
    }

    public void OnPortalToNextArea() => Pass(+1, () => _map.Area.PointOf(_map.Area.FirstStage));

    public void OnPortalToLastArea() => Pass(-1, () => _map.Area.Portals.ToNext);

    private void Pass(int by, Func<Node?> lookAt)
    {
        GlobalVars.Sounds?.PlaySound("Button");
        _map.Scroll.Travel(_area.Index + by, lookAt);
    }
}
