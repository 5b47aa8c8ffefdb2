using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.OutOfReach;

/// <summary>A cloud that drifts to the right at a pace of its own and comes in again on the left. Its parent's scale says how far that is.</summary>
public sealed class CloudMovement : Component
{
    public const int FromX = -35;
    public const int ToX = 35;

    private float _speedX;

    public override TickPhase Phase => TickPhase.Motion;

    protected override void OnStart() => _speedX = 1 + Scene.Services.LooksRandom.Next(0.4f, 0.6f);

    protected override void OnTick()
    {
        float x = Node.Position.X + (_speedX * (float)Ticks.Seconds);
        Node.LocalPositionX(x > ToX ? FromX : x);
        if (x > ToX)
        {
            Node.Jump();
        }
    }
}
