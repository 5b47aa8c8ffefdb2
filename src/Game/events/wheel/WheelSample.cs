using Engine.Scenes;
using Engine.Ui;

namespace Game.Events;

/// <summary>For the gallery: fills the wheel from its table, and lets its button turn it to one sector after the other.</summary>
public sealed class WheelSample : Component
{
    private int _spins;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        PrizeWheel wheel = Node.GetBelow<PrizeWheel>()!;
        wheel.Show(new ActivityTables().Sectors);
        Node.Find<Button>("DrawBtn")!.OnClick = () => wheel.Turn(new WheelSpin(++_spins % LuckyWheel.SectorCount, _spins), wheel.Rest);
    }
}
