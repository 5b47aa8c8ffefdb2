namespace Game.Board;

/// <summary>The pieces: which stands where, and those that wait to be used again.</summary>
public sealed partial class GameArea
{
    private readonly CellGrid<LogicBlock?> _blocks = new();
    private readonly List<LogicBlock> _pieces = [];
    private readonly Stack<LogicBlock> _free = [];

    /// <summary>The piece in a cell of the board, if there is one.</summary>
    public LogicBlock? GetBlock(Position cell) => _blocks[cell];

    public LogicBlock? GetBlock(int x, int y) => _blocks[x, y];

    /// <summary>Puts a blank piece into a cell, which must be empty. The caller says what it becomes, and then counts it in.</summary>
    internal LogicBlock PutNewBlock(Position cell)
    {
        LogicBlock block = _free.Count > 0 ? _free.Pop() : MakePiece();
        block.x = cell.x;
        block.y = cell.y;
        block.EatDuration = Settings.EatTime;
        _blocks[cell] = block;
        Listener.PieceMade(block);
        return block;
    }

    /// <summary>Takes the piece off the board, whatever it was doing.</summary>
    internal void MakeBlockFree(Position cell)
    {
        if (_blocks[cell] is not { } block)
        {
            return;
        }

        Listener.PieceFreed(block);
        Counters.CountOut(block);
        block.Reset();
        _blocks[cell] = null;
        _free.Push(block);
    }

    /// <summary>Moves a piece into a cell, which must be empty, and leaves its old one empty.</summary>
    internal void MoveBlock(Position from, Position to)
    {
        LogicBlock? block = _blocks[from];
        _blocks[from] = null;
        SetBlock(to, block);
    }

    /// <summary>Swaps what the two cells hold, and nothing else.</summary>
    internal void ExchangeBlock(Position position1, Position position2)
    {
        LogicBlock? block = _blocks[position1];
        SetBlock(position1, _blocks[position2]);
        SetBlock(position2, block);
    }

    /// <summary>Writes a cell. For moves that rewrite several cells at once: no piece may get lost or stand twice.</summary>
    internal void SetBlock(Position cell, LogicBlock? block)
    {
        _blocks[cell] = block;
        if (block is not null)
        {
            block.x = cell.x;
            block.y = cell.y;
        }
    }

    private LogicBlock MakePiece()
    {
        var piece = new LogicBlock(this, _pieces.Count);
        _pieces.Add(piece);
        return piece;
    }
}
