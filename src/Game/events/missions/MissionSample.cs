using Engine.Scenes;
using Game.Config;

namespace Game.Events;

/// <summary>For the gallery: one state of the mission window.</summary>
public sealed class MissionSample : Component
{
    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>As in the table; without one the chain has ended.</summary>
    public string Row { get; set; } = "";

    public int Progress { get; set; }

    public bool Leads { get; set; }

    public bool Video { get; set; }

    protected override void OnStart()
    {
        MissionCard card = Node.GetBelow<MissionCard>()!;
        if (ConfigOperator.ReadTextTable(Row) is [var fields])
        {
            card.Show(MissionTable.Parse(fields), Progress, Leads, Video);
        }
        else
        {
            card.ShowEndOfChain();
        }
    }
}
