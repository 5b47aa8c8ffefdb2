using System.Numerics;
using Engine.Scenes;
using Engine.Touch;

namespace Game.IngameUi;

/// <summary>
/// Where a finger finds a board that others push aside. A hand takes longer to aim than the board to move: until all
/// have arrived and the finger is gone, it still means what stood there before.
/// </summary>
internal sealed class BoardReach
{
    private readonly Node _board;
    private readonly BoxCollider _area;
    private readonly Vector2 _center;
    private Vector3 _place;

    public BoardReach(Node board)
    {
        _board = board;
        _area = board.GetBelow<BoxCollider>()!;
        _center = _area.Center;
    }

    /// <param name="isFound">It is found where it is.</param>
    public void Update(bool isFound)
    {
        _place = isFound ? _board.Position : _place;
        _area.Center = _center + (_place - _board.Position).AsVector2();
    }
}
