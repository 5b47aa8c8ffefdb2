using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Play;

/// <summary>The board comes from the left, and leaves that way.</summary>
internal static class BoardSlide
{
    private const float ShortestWay = 800;
    private const float Margin = 60;
    private const float LiftHeight = 270, LiftSeconds = 0.3f;

    /// <summary>Out of sight, also in a wide window.</summary>
    private static Vector3 Outside => BoardGeometry.PlaceOnScreen - new Vector3(
        Math.Max(ShortestWay, ((BaseApplication.BaseSingleton.Width + (GameArea.BlockCountX * GameArea.CellSize)) / 2f) + Margin), 0, 0);

    public static bool IsMoving(Node board) => board.Get<TweenPosition>() is { Enabled: true };

    public static void PutOutside(Node board)
    {
        board.Get<TweenPosition>()?.Enabled = false;
        board.Position = Outside;
        board.Jump();
    }

    public static void In(Node board, float seconds) => TweenPosition.Begin(board, seconds, BoardGeometry.PlaceOnScreen).Curve = Curve.Parse("EaseOut");

    public static void Out(Node board, float seconds) => TweenPosition.Begin(board, seconds, Outside).Curve = Curve.Parse("EaseIn");

    public static void Lift(Node board, bool up) => TweenPosition.Begin(board, LiftSeconds, BoardGeometry.PlaceOnScreen + new Vector3(0, up ? LiftHeight : 0, 0));
}
