using Game.Board;

namespace BoardBot;

/// <summary>Lists the swaps that would take a step.</summary>
public sealed class MoveFinder
{
    private readonly SwapJudge _judge = new();
    private readonly List<Move> _moves = [];

    /// <summary>Whether two swapped pieces go off together, match or not.</summary>
    public static bool Combines(LogicBlock piece, LogicBlock other) =>
        GameUitil.IsBomb(piece.special) && GameUitil.IsBomb(other.special)
            || piece.special == TSpecialBlock.Rainbow && other.Config.hasColor
            || other.special == TSpecialBlock.Rainbow && piece.Config.hasColor;

    /// <summary>Each pair of cells once, to the right or down. The list holds until the next call.</summary>
    public IReadOnlyList<Move> Find(BoardGame game)
    {
        _moves.Clear();
        _judge.Load(game.Area);
        foreach (Position cell in game.Area.Range)
        {
            Try(game, new Move(cell, TDirection.EDir_Right));
            Try(game, new Move(cell, TDirection.EDir_Down));
        }

        return _moves;
    }

    private void Try(BoardGame game, Move move)
    {
        GameArea area = game.Area;
        Position to = move.To;
        if (area.Range.Contains(to) && area.GetBlock(move.From) is { } piece && area.GetBlock(to) is { } other
            && (Combines(piece, other) || _judge.MakesMatch(move.From, to)) && game.CanSwap(move.From, to))
        {
            _moves.Add(move);
        }
    }
}
