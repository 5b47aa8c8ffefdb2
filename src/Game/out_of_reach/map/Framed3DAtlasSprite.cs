using Engine.Motion;

namespace Game.OutOfReach;

/// <summary>Plays numbered pictures on something that stands in space. Played once, it stops on the last.</summary>
public sealed class Framed3DAtlasSprite : FramedSprite
{
    protected override bool KeepsLastFrame => true;
}
