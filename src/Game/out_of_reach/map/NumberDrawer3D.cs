using Game.BoardView;

namespace Game.OutOfReach;

/// <summary>A number that stands in space. It begins as if it had rolled to 0.</summary>
public sealed class NumberDrawer3D() : NumberDrawer(firstTarget: 0);
