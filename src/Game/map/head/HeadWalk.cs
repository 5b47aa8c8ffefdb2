using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Cloud;
using Game.IngameUi;
using static Game.Map.MapController;

namespace Game.Map;

/// <summary>
/// Takes the head one stop on: to the newest stage, the gate behind it, or the portal before it. Its time only
/// passes while the map can be seen, and it stays due in the save until the head stands at a stage or gate.
/// </summary>
internal sealed class HeadWalk(MapController map)
{
    private const double HeadMoveTime = 1;
    private const double NearlyThere = 0.7;

    private static readonly int Length = Ticks.FromSeconds(HeadMoveTime);

    private (Node From, Node To)? _way;
    private int _stage;
    private int _ticks;

    public bool IsRunning => _way is not null;

    private LoadedArea Area => map.Area;

    /// <summary>Shows the place at which the walk that is due will begin.</summary>
    public void GetReady()
    {
        if (!LeadsThroughPortal(Journey.Newest))
        {
            map.ChangeMapArea(MapAreas.IndexOf(Journey.Newest), false);
        }

        map.Head.Place();
        Lock(true);
    }

    /// <summary>A story that is due and can't be told yet lies in another area, to which the head goes first.</summary>
    public bool StartIfDue()
    {
        bool due = Journey.OwesAShow;
        if (due)
        {
            Start(Journey.Newest);
        }

        return due;
    }

    public void Start(int stage)
    {
        if (stage < 1)
        {
            Log.Error($"HeadMoveToStage: Stage num = {stage}");
            return;
        }

        if (!LeadsThroughPortal(stage))
        {
            map.ChangeMapArea(MapAreas.IndexOf(stage), false);
        }

        (map.HeadMoveFlow, Node to) =
            !Area.Holds(stage) ? (MoveFlow.MoveToPortal, Area.Portals.ToNext!)
            : Journey.IsAtClosedGate ? (MoveFlow.MoveToBlocker, Area.Gates.StandAt(stage))
            : (FtueManager.Instance.HasArrivedFtue() ? MoveFlow.StartMapFtue : MoveFlow.MoveToStage, Area.PointOf(stage));
        Node from = StartOf(stage);
        _way = (from, to);
        _stage = stage;
        _ticks = 0;
        Lock(true);
        CloudLoginManager.Instance?.RefreshFriendsNomination();
        map.SetStageHelp(false);
        map.Scroll.MoveTo(to.WorldPosition.Z);
        map.Head.Put(from);
        map.Head.Play(from == Area.Portals.ToLast ? "Emerge" : "Walk");
        GlobalVars.Sounds?.PlaySound("MapWalk");
        if (LeadsToStage)
        {
            map.ShowStageEffect(stage);
        }
    }

    /// <summary>Where the head stands before it walks to a stage, or to the gate behind it.</summary>
    public Node StartOf(int stage) =>
        Journey.IsAtClosedGate ? Area.PointOf(stage)
        : stage == Area.FirstStage ? Area.Portals.ToLast ?? Area.PointOf(stage)
        : Area.Gates.StandAt(stage - 1);

    /// <summary>True while the head walks.</summary>
    public bool Update()
    {
        if (_way is not var (from, to))
        {
            return false;
        }

        _ticks++;
        map.Head.Move(from, to, _ticks / (float)Length);
        if (_ticks == Ticks.FromSeconds(NearlyThere * HeadMoveTime) && LeadsToStage)
        {
            map.PlayStageDisplayEffect(_stage);
        }

        if (_ticks == Length)
        {
            _way = null;
            map.Arrival.OnMoveHeadEnd(_stage);
        }

        return true;
    }

    /// <summary>The map is left, or its area. What is still due begins anew.</summary>
    public void Drop()
    {
        _way = null;
        map.Flash.Drop();
        map.Arrival.Finish();
    }

    private bool LeadsToStage => map.HeadMoveFlow is MoveFlow.MoveToStage or MoveFlow.StartMapFtue;

    private bool LeadsThroughPortal(int stage) => stage == Area.LastStage + 1 && Area.Portals.ToNext is not null && !Journey.IsAtClosedGate;
}
