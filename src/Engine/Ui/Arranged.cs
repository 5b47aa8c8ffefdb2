using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Keeps the place or size of its object in line with what is around it: from the beginning, in each tick, and
/// also while hidden when the screen changes, since something may fly to where it will be.
/// </summary>
public abstract class Arranged : Component
{
    public sealed override TickPhase Phase => TickPhase.Layout;

    protected sealed override void OnCreate() => Arrange();

    protected sealed override void OnEnable() => Arrange();

    protected sealed override void OnTick() => Arrange();

    protected internal abstract void Arrange();
}
