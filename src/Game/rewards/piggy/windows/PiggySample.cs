using Engine.Scenes;

namespace Game.Rewards;

/// <summary>For the gallery: the window of one piggy bank with so many coins.</summary>
public sealed class PiggySample : Component
{
    public override TickPhase Phase => TickPhase.Behaviour;

    public PiggyType Tier { get; set; } = PiggyType.Free;

    public int Coins { get; set; }

    protected override void OnStart()
    {
        PiggyData tier = PiggyData.LoadPiggyConfig()[Tier];
        new PiggyPage(Node).Show(tier, Coins, $"${tier.price}");
    }
}
