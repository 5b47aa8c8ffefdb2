using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Play;

/// <summary>Shows what the finger has chosen: light on the piece that it holds, a frame around the cell that it has tapped.</summary>
internal sealed class Selection(GameBlockArea view)
{
    private const int FlashInterval = 80;

    private Node? _frame;
    private GameBlock? _lit;

    public Position Tapped { get; private set; } = Position.UnAvailablePos;

    /// <summary>No cell puts the light out.</summary>
    public void Light(Position cell)
    {
        _lit?.IsLit = false;
        _lit = view.Pieces.At(cell);
        _lit?.IsLit = true;
    }

    /// <summary>No cell takes the frame away.</summary>
    public void SetClickMoveSelectedPos(Position cell)
    {
        Tapped = cell;
        if (!cell.IsAvailable())
        {
            _frame?.Active = false;
            return;
        }

        _frame ??= ResourceManager.Singleton.Create("GameElements/SelectFrame", view.Node)!;
        _frame.Position = view.Geometry.PlaceOf(cell);
        _frame.Active = true;
        _frame.Get<TweenScale>()!.Restart();
        _frame.Jump();
        view.Get<PieceHints>().ClearHelpPoint();
        view.Get<IdlePieces>().AddBlockFlash(cell, FlashInterval);
    }

    public void Clear() => _frame?.Destroy();
}
