using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// A piece on its way in under the top edge of a cell: only what has come through is seen. If it comes through a
/// portal, a mirror shows the rest of it, sinking under the bottom edge of the entrance.
/// </summary>
internal sealed class Passage(PieceFigure figure, Mirrors mirrors)
{
    private bool _isNew;
    private Position? _exit;
    private Position _entrance;
    private PieceFigure? _mirror;

    /// <summary>A new piece. Whether it falls in is known when the board is done with it.</summary>
    public void Begin() => _isNew = true;

    /// <summary>From one portal straight into the next, it keeps its mirror.</summary>
    public void Begin(Position entrance, Position exit)
    {
        _isNew = false;
        _entrance = entrance;
        _exit = exit;
        _mirror ??= mirrors.Take();
        _mirror.Node.Jump();
        figure.Node.Jump();
    }

    public void End()
    {
        _isNew = false;
        _exit = null;
        figure.Uncut();
        if (_mirror is not null)
        {
            mirrors.GiveBack(_mirror);
            _mirror = null;
        }
    }

    /// <summary>Cuts the piece where it stands now, and tells how narrow it has to make itself to get through.</summary>
    public float Follow(LogicBlock piece, BoardGeometry geometry)
    {
        if (_isNew && piece.CurState == BlockState.Moving)
        {
            _exit = piece.droppingFrom.GoTo(TDirection.EDir_Down);
        }

        _isNew = false;
        if (_exit is not { } exit)
        {
            return 1;
        }

        float seen = Math.Max(0, 1 + piece.y - exit.y + (piece.y_move / BoardGeometry.BLOCKHEIGHT));
        if (seen >= 1 || piece.x != exit.x)
        {
            End();
            return 1;
        }

        figure.ShowBelow(geometry.PlaceOf(exit).Y + BoardGeometry.BLOCKHEIGHTHALF);
        if (_mirror is not null)
        {
            PlaceMirror(_mirror, geometry.PlaceOf(_entrance), 1 - seen);
        }

        return seen <= 0.25f ? 0.7f : 0.55f + (0.6f * (seen - 0.25f));
    }

    private void PlaceMirror(PieceFigure mirror, Vector3 middle, float seen)
    {
        if (mirror.Face != figure.Face)
        {
            mirror.Dress(figure.Face);
        }

        mirror.Alpha = figure.Alpha;
        mirror.Node.Position = middle with { Y = middle.Y - (BoardGeometry.BLOCKHEIGHT * (1 - seen)) };
        mirror.Node.Scale = new Vector3(seen < 0.5f ? 1 - (0.45f * seen) : 0.55f + (0.45f * seen), 1, 1);
        mirror.ShowAbove(middle.Y - BoardGeometry.BLOCKHEIGHTHALF);
    }
}
