using Game.BoardView;

namespace Game.Map;

/// <summary>A number that stands in space. Sprites can stand anywhere, so it needs nothing of its own.</summary>
public sealed class NumberDrawer3D : NumberDrawer;
