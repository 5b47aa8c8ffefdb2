using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// A piece on its way in under the edge of a cell: only what has come through is seen. If it left another cell for it,
/// a mirror shows the rest of it there.
/// </summary>
internal sealed class Passage(PieceFigure figure, Mirrors mirrors)
{
    private bool _isNew;
    private (Position Cell, TDirection Side)? _in;
    private (Position Cell, TDirection Side) _out;
    private PieceFigure? _mirror;

    /// <summary>A new piece. Whether it falls in is known when the board is done with it.</summary>
    public void Begin() => _isNew = true;

    /// <summary>It leaves one cell over a side, and comes into another over a side of that.</summary>
    public void Begin(Position from, TDirection outSide, Position to, TDirection inSide)
    {
        (_isNew, _in, _out) = (false, (to, inSide), (from, outSide));
        _mirror ??= mirrors.Take();
        _mirror.Node.Jump();
        figure.Node.Jump();
    }

    public void End()
    {
        (_isNew, _in) = (false, null);
        figure.Uncut();
        if (_mirror is not null)
        {
            mirrors.GiveBack(_mirror);
            _mirror = null;
        }
    }

    /// <summary>Cuts the piece where it stands now, and tells how narrow it has to make itself to get through.</summary>
    public float Follow(LogicBlock piece, GameBlockArea view)
    {
        if (_isNew && piece.CurState == BlockState.Moving)
        {
            _in = (piece.droppingFrom.GoTo(TDirection.EDir_Down), TDirection.EDir_Up);
        }

        _isNew = false;
        if (_in is not var (cell, side))
        {
            return 1;
        }

        Vector3 middle = view.Geometry.PlaceOf(cell);
        Vector3 outward = BoardGeometry.StepTo(side);
        float outside = Math.Min(1, Vector3.Dot(figure.Node.Position - middle, outward) / outward.LengthSquared());
        if (outside <= 0 || piece.x_move != 0)
        {
            End();
            return 1;
        }

        figure.CutAt(middle, side);
        bool falls = piece.IsDroping();
        if (_mirror is not null)
        {
            PlaceMirror(_mirror, outside, falls, view);
        }

        return falls ? WidthComingIn(1 - outside) : 1;
    }

    private static float WidthComingIn(float seen) => seen <= 0.25f ? 0.7f : 0.55f + (0.6f * (seen - 0.25f));

    private static float WidthGoingOut(float seen) => seen < 0.5f ? 1 - (0.45f * seen) : 0.55f + (0.45f * seen);

    private void PlaceMirror(PieceFigure mirror, float seen, bool falls, GameBlockArea view)
    {
        if (mirror.Face != figure.Face)
        {
            mirror.Dress(figure.Face);
        }

        Vector3 middle = view.Geometry.PlaceOf(_out.Cell);
        mirror.Alpha = figure.Alpha;
        mirror.Node.Position = middle + (BoardGeometry.StepTo(_out.Side) * (1 - seen));
        mirror.Node.Scale = new Vector3(falls ? WidthGoingOut(seen) : 1, 1, 1);
        mirror.CutAt(middle, _out.Side);
    }
}
