using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// Carries pieces along their belts; the board only puts them down at the end. Where a belt jumps, its piece shrinks
/// away and grows again at the other end.
/// </summary>
internal sealed class PieceRides(GameBlockArea view) : BoardShow(view)
{
    private readonly List<AutoMoveBlock> _moves = [];
    private int _startTime;
    private int _duration;

    public override void BeltsMoved(IReadOnlyList<AutoMoveBlock> moves, int duration)
    {
        _startTime = Now;
        _duration = duration;
        _moves.AddRange(moves.Where(move => move.block is not null));
    }

    public override void PieceFreed(LogicBlock piece)
    {
        for (int i = _moves.Count - 1; i >= 0; i--)
        {
            if (_moves[i].block == piece)
            {
                _moves.RemoveAt(i);
            }
        }
    }

    public override void BeltsStopped()
    {
        foreach (AutoMoveBlock move in _moves)
        {
            GameBlock block = View.Pieces.Of(move.block!);
            block.Shift = Vector3.Zero;
            block.Size = 1;
        }

        _moves.Clear();
    }

    public override void Tick()
    {
        foreach (AutoMoveBlock move in _moves)
        {
            float way = Math.Min(1, (Now - _startTime) / (float)_duration);
            GameBlock block = View.Pieces.Of(move.block!);
            block.Shift = (PlaceOf(move.to) - PlaceOf(move.from)) * (move.bGap ? MathF.Floor(way + 0.5f) : way);
            block.Size = move.bGap ? Math.Abs((2 * way) - 1) : 1;
        }
    }

    public override void Clear() => _moves.Clear();
}
