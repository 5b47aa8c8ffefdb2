using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.Map;

/// <summary>The one area that is in memory, with all that the game has put on it. All of that goes with it.</summary>
public sealed class LoadedArea
{
    private readonly MapController _map;
    private readonly Node?[] _points;

    private LoadedArea(MapController map, int index, Node node)
    {
        _map = map;
        Index = index;
        Node = node;
        Node buttons = node.Find("StageButtons")!;
        _points = [.. buttons.Children.Select((_, place) => buttons.Find($"Stage{place + 1}"))];
        node.Get<MapArea>()!.HangSkyFrom(map.Root.Find("Horizon")!);
        Boards = new RewardBoards(map, this);
        Points = new StagePoints(map, this);
        Gates = new MapGates(map, this);
        Portals = new MapPortals(map, this);
        Friends = new FriendHeads(map, this);
        Chase = new ChaseIcons(map, this);
    }

    public int Index { get; }

    public Node Node { get; }

    public int FirstStage => MapAreas.FirstStageOf(Index);

    public int LastStage => MapAreas.LastStageOf(Index);

    /// <summary>The template may have more than the area has stages.</summary>
    internal int PointCount => _points.Length;

    internal StagePoints Points { get; }

    internal RewardBoards Boards { get; }

    internal MapGates Gates { get; }

    internal MapPortals Portals { get; }

    internal FriendHeads Friends { get; }

    internal ChaseIcons Chase { get; }

    public bool Holds(int stage) => stage >= FirstStage && stage <= LastStage;

    public Node PointOf(int stage) => _points.ElementAtOrDefault(stage - FirstStage)
        ?? throw new InvalidOperationException($"MapController.RefreshStage, stage={stage},index={stage - FirstStage}");

    internal static LoadedArea? Load(MapController map, int index)
    {
        string path = $"Map/MapArea{index + 1}";
        if (ResourceManager.Singleton.Create(path, map.Root) is { } node)
        {
            return new LoadedArea(map, index, node);
        }

        Log.Error($"{path}is null");
        return null;
    }

    /// <summary>Draws all as the player's progress has it.</summary>
    internal void Refresh()
    {
        Portals.RefreshPortals();
        Points.RefreshMapStages();
        Gates.RefreshBlocker();
        Points.SetStageHelp(true);
        Chase.RefreshChasingIcon();
        RiddleMarkers.Refresh(this);

        // The friends wait at the end of the road, and celebrate there from then on.
        Node.Find("Feast")?.Active = Journey.IsAtItsEnd;
        Node.Find("Eggs")?.Active = !Journey.IsAtItsEnd;
    }

    /// <summary>A copy of one of the map's own templates, standing where something of the area stands.</summary>
    internal Node Put(string template, Node place) => Put(_map.Root, Node, template, place);

    internal static Node Put(Node map, Node area, string template, Node place)
    {
        Node copy = map.Find($"Templates/{template}")!.Copy(area);
        copy.WorldPosition = place.WorldPosition;
        copy.Active = true;
        Perch.Any(copy, place);
        return copy;
    }

    /// <summary>Each effect is made once for the area.</summary>
    internal void PlayEffect(string template, Node place)
    {
        Node effect = Node.Find(template) ?? Put(template, place);
        effect.WorldPosition = place.WorldPosition;
        effect.Jump();
        effect.GetBelow<ParticleEffect>()!.Play();
    }

    /// <summary>The pages of pictures that only it has shown leave the graphics card.</summary>
    internal void Unload()
    {
        HashSet<ushort> pages = PagesBelow(_map.Root);
        Node.Destroy();
        pages.ExceptWith(PagesBelow(_map.Root));
        foreach (ushort page in pages)
        {
            _map.Root.Scene.Services.Pages.Release(page);
        }
    }

    private static HashSet<ushort> PagesBelow(Node top)
    {
        List<Widget> widgets = top.AllBelow<Widget>();
        HashSet<ushort> pages = [];
        foreach (Widget widget in widgets)
        {
            foreach (Quad quad in widget.Quads.Span)
            {
                pages.Add(quad.Page);
            }
        }

        return pages;
    }
}
