using Engine.Scenes;
using Game.OutOfReach;

namespace Game.Map;

/// <summary>For the gallery: keeps the numbers below it changing.</summary>
public sealed class SignSamples : Component
{
    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnTick()
    {
        int second = (int)Scene.Clock.TickTime;
        Node.GetBelow<NumberDrawer3D>()!.SetNumber(second / 3 % 2 == 0 ? 12_480 : 7, 0.15f);
        Node.GetBelow<FractionNumber3D>()!.SetNumber(98 + (second % 10), 180);
        Node.GetBelow<TimeNumber3D>()!.SetSecond(3605 - second);
    }
}
