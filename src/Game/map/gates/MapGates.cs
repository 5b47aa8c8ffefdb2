using Engine.Scenes;
using Engine.Touch;
using Game.App;
using Game.Config;
using static Game.Map.MapController;

namespace Game.Map;

/// <summary>The gates of an area. Their state follows from the newest stage alone.</summary>
internal sealed class MapGates(MapController map, LoadedArea area)
{
    private readonly List<(BlockerData Gate, Node Node)> _gates =
    [
        .. from each in CapsConfig.Blockers.Where(gate => area.Holds(gate.Stage)).Index()
           let node = area.Node.Find($"Blocker{each.Index + 1}")
           where node?.Get<MapSpot>() is not null
           select (each.Item, node),
    ];

    public static BlockerState StateOf(BlockerData gate) =>
        Journey.Newest > gate.Stage ? BlockerState.Passed : Journey.Newest == gate.Stage ? BlockerState.Available : BlockerState.UnReached;

    /// <summary>The gate behind a stage, if there is one.</summary>
    public Node? Behind(int stage) => _gates.Find(each => each.Gate.Stage == stage).Node;

    /// <summary>Where the head waits after a stage is won: at its gate, else on its point.</summary>
    public Node StandAt(int stage) => Behind(stage)?.Find("Stand") ?? area.PointOf(stage);

    public void RefreshBlocker()
    {
        foreach ((BlockerData gate, Node node) in _gates)
        {
            BlockerState state = StateOf(gate);
            node.Get<BoxCollider>()!.Enabled = state == BlockerState.Available;
            node.Get<MapSpot>()!.Tapped = OnBlockerClicked;
            map.RefreshCurrentBlocker(node, gate.Stage, state);
            bool ahead = state != BlockerState.Passed && (!Journey.IsAtClosedGate || gate.Stage > Journey.Newest || Journey.IsWalkDue);
            area.Boards.Show(LevelRewards.GateKey(gate.Stage), node.Find("Sign")!, ahead);
        }
    }

    /// <summary>Only the gate at which the head stands has a window.</summary>
    public void OnBlockerClicked()
    {
        if (map.IsHeadStopInBlocker())
        {
            GlobalVars.Sounds?.PlaySound("Button");
            map.Scroll.MoveTo(StandAt(Journey.Newest).WorldPosition.Z);
            new Gate(CapsConfig.Blockers.Find(static gate => gate.Stage == Journey.Newest)!).PopUp();
        }
    }
}
