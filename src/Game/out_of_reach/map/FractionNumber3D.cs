using Game.BoardView;

namespace Game.OutOfReach;

/// <summary>A fraction that stands in space, with three digits on each side.</summary>
public sealed class FractionNumber3D : FractionNumber
{
    protected override int Limit => 1000;
}
