/*
 * Scans the board cell by cell and returns a text for the first fault it meets, or null when the
 * tests pass. A piece is tested for its own cell, its motion and its colour, then for whether it
 * could still fall or match. The counters are asked only after the whole scan has found nothing.
 */
namespace Game.Board;

/// <summary>Looks for what must never be found on a board that waits for the player. Tests and long runs ask it.</summary>
internal sealed class RestCheck(GameArea area) : BoardRule(area)
{
    private readonly Match _match = new();
    private readonly FallPaths _paths = new(area);

    /// <summary>What is wrong, or nothing.</summary>
    public string? FindFault()
    {
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { } piece && FindFault(cell, piece) is { } fault)
            {
                return $"{fault} at {cell}";
            }
        }

        return Area.Counters.IsRight() ? null : "pieces are miscounted";
    }

    private string? FindFault(Position cell, LogicBlock piece)
    {
        if (piece.Cell != cell)
        {
            return $"a piece of {piece.Cell} stands";
        }

        if (piece.IsDroping() || piece.IsEating())
        {
            return "a piece is still moving";
        }

        if (piece.Config.hasColor != (piece.color != TBlockColor.None) && piece.special != TSpecialBlock.Rainbow)
        {
            return $"{piece.special} has the colour {piece.color}";
        }

        return piece.IsDropDownAble() && CanFall(cell) ? "a piece hangs"
            : Area.MatchFinder.CheckEatLine(cell, _match) ? "a line lies"
            : null;
    }

    /// <summary>
    /// The questions go to the cells that would receive the piece: straight below at y + 1, then
    /// lower left and lower right, each asked about filling from the side where this piece stands.
    /// </summary>
    private bool CanFall(Position cell) =>
        _paths.CheckPosCanDropDown(cell.x, cell.y + 1)
            || _paths.CheckPosCanDropIndirect(cell.GoTo(TDirection.EDir_LeftDown), TDirection.EDir_UpRight)
            || _paths.CheckPosCanDropIndirect(cell.GoTo(TDirection.EDir_DownRight), TDirection.EDir_LeftUp);
}
