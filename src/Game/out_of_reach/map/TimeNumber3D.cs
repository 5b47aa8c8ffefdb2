using Game.BoardView;

namespace Game.OutOfReach;

/// <summary>A countdown that stands in space.</summary>
public sealed class TimeNumber3D : TimeNumber;
