using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.BoardView;

namespace Game.App;

/// <summary>One piece as a lesson shows it. The board says where it is; its clips only move its picture.</summary>
internal sealed class LessonPiece(Node node)
{
    /// <summary>Milliseconds in which pieces are drawn into the special that they make.</summary>
    private const float TimeToJoin = 160;

    private readonly Sprite _sprite = node.GetBelow<Sprite>()!;
    private readonly ClipPlayer _clips = node.GetBelow<ClipPlayer>()!;

    public LogicBlock? Shown { get; private set; }

    public void Show(LogicBlock? piece)
    {
        Shown = piece;
        node.Active = piece is not null;

        // The piece before may have left it small and turned.
        _clips.Stop();
        (_clips.Node.Position, _clips.Node.Scale, _clips.Node.Angle) = (Vector3.Zero, Vector3.One, 0);
    }

    public void Refresh(LogicBlock piece) => _sprite.Picture = PieceLooks.PictureOf(piece);

    public void Play(string clip) => _clips.Play(clip);

    /// <param name="time">Of the board, in milliseconds.</param>
    public void Follow(int time)
    {
        LogicBlock piece = Shown!;
        Vector2 at = LessonView.PlaceOf(piece.Cell) + new Vector2(piece.x_move, -piece.y_move);
        if (piece.EatByGenSpecial && piece.IsEating() && time >= piece.EatStartTime)
        {
            at = Vector2.Lerp(at, LessonView.PlaceOf(piece.eatLinePos), Math.Min(1, (time - piece.EatStartTime) / TimeToJoin));
        }

        node.Position = new Vector3(at, 0);
    }
}
