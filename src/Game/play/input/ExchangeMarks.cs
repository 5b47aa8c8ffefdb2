using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Play;

/// <summary>What sits on the first piece of an exchange: arrows while it waits for the second, then the hand that carries it.</summary>
internal sealed class ExchangeMarks(GameBlockArea view)
{
    private const float LeaveTime = 0.14f;

    private Node? _mark;

    /// <summary>The piece and not its cell, since a reshuffle may still move it.</summary>
    public LogicBlock? First { get; private set; }

    public void Choose(Position cell) => Mark(cell, "Effects/Swapready");

    /// <param name="to">For the board the piece is there as soon as it sets out.</param>
    public void Carry(Position to) => Mark(to, "GameElements/ExchangeItemHand");

    /// <summary>The piece is free at once; its mark shrinks away.</summary>
    public void LetGo()
    {
        if (First is not null)
        {
            First = null;
            TweenScale.Begin(_mark!, LeaveTime, new Vector3(0, 0, 1)).Finished.Add(Clear);
        }
    }

    public void Clear()
    {
        _mark?.Destroy();
        _mark = null;
        First = null;
    }

    private void Mark(Position cell, string template)
    {
        Clear();
        if (view.Pieces.At(cell) is { } block)
        {
            _mark = ResourceManager.Singleton.Create(template, block.Node);
            First = block.Piece;
        }
    }
}
