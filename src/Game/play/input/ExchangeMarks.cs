using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Play;

/// <summary>What sits on the first piece of an exchange: arrows while it waits for the second, then the hand that carries it.</summary>
internal sealed class ExchangeMarks(GameBlockArea view)
{
    private Node? _mark;

    /// <summary>The piece and not its cell, since it may still fall.</summary>
    public LogicBlock? First { get; private set; }

    public void Choose(Position cell) => Mark(view.Pieces.At(cell), "Effects/Swapready");

    /// <summary>The two have set out, and pass over all that stands between them.</summary>
    public void Carry(Position from, Position to)
    {
        view.Pieces.At(from)?.Depth = PieceFigure.FlyingDepth;
        view.Pieces.At(to)?.Depth = PieceFigure.FlyingDepth + 1;
        Mark(view.Pieces.At(to), "GameElements/ExchangeItemHand");
    }

    public void Clear() => Mark(null, "");

    private void Mark(GameBlock? block, string template)
    {
        _mark?.Destroy();
        _mark = block is null ? null : ResourceManager.Singleton.Create(template, block.Node);
        First = block?.Piece;
    }
}
