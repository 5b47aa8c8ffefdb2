using Engine.Motion;
using Engine.Scenes;
using Foundation;
using Game.App;
using static Game.Map.MapController;

namespace Game.Map;

/// <summary>Opens a gate: it is booked at once; then the gate shakes, all turns white, and it stands open.</summary>
internal sealed class GateFlash(MapController map)
{
    private const double HidePointTime = 1;
    private const double FlashInTime = 0.3;
    private const double FlashOutTime = 1.2;
    private const int Idle = -1;

    private static readonly int WhiteBegins = Ticks.FromSeconds(HidePointTime);
    private static readonly int WhiteEnds = WhiteBegins + Ticks.FromSeconds(FlashInTime);
    private static readonly int End = WhiteEnds + Ticks.FromSeconds(FlashOutTime);

    private int _ticks = Idle;
    private Node? _gate;

    public bool IsRunning => _ticks != Idle;

    /// <summary>What lies behind the gate is shown with the flash.</summary>
    public bool HidesTheWay => IsRunning && _ticks < WhiteEnds;

    public static UIWindow White => UIWindowManager.Singleton.CreateWindow("UIFlash");

    public void UnlockBlocker()
    {
        if (!Journey.IsAtClosedGate)
        {
            return;
        }

        int stage = Journey.Newest;
        map.ChangeMapArea(MapAreas.IndexOf(stage), false);
        Journey.PassGate();
        SetBlockerHidePointStart(stage);
        map.HeadMoveFlow = map.Area.Holds(stage + 1) ? MoveFlow.MoveToStage : MoveFlow.MoveToPortal;
        map.Scroll.MoveTo(map.Area.Gates.StandAt(stage).WorldPosition.Z);
        Lock(true);
    }

    /// <summary>True while it runs. The walk follows by itself.</summary>
    public bool UpdateBlocker()
    {
        if (!IsRunning)
        {
            return false;
        }

        if (++_ticks == 1)
        {
            GlobalVars.Sounds?.PlaySound("MapGate");
            _gate?.Get<ClipPlayer>()?.Play("Strain");
        }
        else if (_ticks == WhiteBegins)
        {
            map.OpenBlock();
        }
        else if (_ticks == WhiteEnds)
        {
            map.RefreshMapStages();
            White.HideWindow(true);
            map.Area.PlayEffect("GateEffect", _gate ?? map.Head.Node);
        }
        else if (_ticks == End)
        {
            _ticks = Idle;
            map.HeadMoveToStage(Journey.Newest);
        }

        return true;
    }

    public void Drop()
    {
        if (_ticks >= WhiteBegins)
        {
            White.HideWindow(true);
        }

        _ticks = Idle;
    }

    private void SetBlockerHidePointStart(int stage)
    {
        _ticks = 0;
        _gate = map.Area.Gates.Behind(stage);
    }
}
