using Engine.Drawing;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// The colour of the light that leaves a cell. It is that of the piece there, unless a flying bomb or a pair has
/// brought another.
/// </summary>
internal sealed class BlastColors(GameBlockArea view) : BoardShow(view)
{
    private readonly CellGrid<(Rgba Color, int Until)?> _brought = new();

    public override void Clear() => _brought.Clear();

    /// <summary>For all that is set off there now, or within the duration.</summary>
    public void Bring(Position cell, Rgba color, int duration = 0)
    {
        if (GameArea.CheckPosAvailable(cell))
        {
            _brought[cell] = (color, Now + duration);
        }
    }

    /// <summary>A big line may begin beside the board.</summary>
    public Rgba At(Position cell) =>
        !GameArea.CheckPosAvailable(cell) ? PieceLooks.Gold
        : _brought[cell] is (var color, int until) && Now <= until ? color
        : PieceLooks.ColorOf(Area.GetBlock(cell)?.color ?? TBlockColor.None);
}
