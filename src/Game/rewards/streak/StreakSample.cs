using Engine.Scenes;

namespace Game.Rewards;

/// <summary>For the gallery: the streak's window at one level.</summary>
public sealed class StreakSample : Component
{
    public override TickPhase Phase => TickPhase.Behaviour;

    public int Level { get; set; }

    protected override void OnStart() => new StreakDial(Node).Show(WinningStreakData.LoadConfig(), Level, Level, Level);
}
