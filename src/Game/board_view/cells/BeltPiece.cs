using Game.Board;

namespace Game.BoardView;

/// <summary>How a belt runs through one cell. Where it jumps, it is drawn as if it went straight on, under a roller.</summary>
/// <param name="In">The way in which pieces move when they come in.</param>
/// <param name="Out">And when they leave.</param>
internal readonly record struct BeltPiece(TDirection In, TDirection Out, bool JumpsIn, bool JumpsOut)
{
    public bool IsCorner => In != Out;

    /// <summary>The picture of a corner turns right; mirrored, it turns left.</summary>
    public bool IsFlipped => IsCorner && ((int)In + 1) % 4 != (int)Out;

    /// <summary>Both pictures come in from the left; mirrored, from the right.</summary>
    public float Angle => (-90 * (In - TDirection.EDir_Right)) + (IsFlipped ? 180 : 0);

    public static BeltPiece Between(Position previous, Position cell, Position next)
    {
        TDirection? comes = StepBetween(previous, cell);
        TDirection? goes = StepBetween(cell, next);
        TDirection way = goes ?? comes ?? WayTo(cell, next);

        // A belt of two cells comes back the way it went.
        return new BeltPiece(previous == next ? way : comes ?? way, way, comes is null, goes is null);
    }

    private static TDirection? StepBetween(Position from, Position to) => Position.GetSqrtDistance(from, to) == 1 ? WayTo(from, to) : null;

    private static TDirection WayTo(Position from, Position to) => Math.Abs(to.x - from.x) >= Math.Abs(to.y - from.y)
        ? to.x > from.x ? TDirection.EDir_Right : TDirection.EDir_Left
        : to.y > from.y ? TDirection.EDir_Down : TDirection.EDir_Up;
}
