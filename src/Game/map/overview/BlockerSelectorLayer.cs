using Engine.Scenes;
using Game.App;

namespace Game.Map;

/// <summary>Scenery behind a list that scrolls sideways. It moves by a part of the list's way, and so seems far off.</summary>
public sealed class BlockerSelectorLayer : Component
{
    public override TickPhase Phase => TickPhase.Layout;

    /// <summary>Below 0 it moves with the list, above 0 against it.</summary>
    public float Factor { get; set; }

    public Node BaseTrans { get; set; } = null!;

    /// <summary>Where the list stands while this stands at <see cref="SelfPosX"/>.</summary>
    public float BasePosX { get; set; }

    public float SelfPosX { get; set; }

    /// <summary>The farthest that it moves either way.</summary>
    public float Range { get; set; }

    protected override void OnTick() => Node.LocalPositionX(SelfPosX - Math.Clamp((BaseTrans.Position.X - BasePosX) * Factor, -Range, Range));
}
