using System.Numerics;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Editor;

/// <summary>Shares the screen between tools, mode lines and board, so that nothing covers a cell. The window's origin is the middle of the right edge.</summary>
internal sealed class EditorLayout(Node tools, Node lines)
{
    private const float ToolsSize = 640;
    private const float LinesHeight = 72;
    private const float BoardSize = (GameArea.BlockCountX * GameArea.CellSize) + 56;

    private Node? _board;

    /// <summary>The board stands as it does in play again.</summary>
    public void PutBack()
    {
        if (_board is { Destroyed: false })
        {
            Put(_board, BoardGeometry.PlaceOnScreen, 1);
        }
    }

    public void Arrange(GameBlockArea view)
    {
        _board = view.Node;
        var screen = new Vector2(BaseApplication.BaseSingleton.Width, BaseApplication.BaseSingleton.Height);
        bool isBeside = screen.X > screen.Y * 0.9f;
        float zoom = isBeside ? Math.Min(screen.X / 2, screen.Y) / ToolsSize : Math.Min(1, screen.Y * 0.56f / ToolsSize);
        float side = ToolsSize * zoom;
        Put(tools, isBeside ? new Vector3(-side / 2, 0, 0) : new Vector3(-screen.X / 2, (side - screen.Y) / 2, 0), zoom);

        // What is left begins in the top left corner.
        Vector2 room = screen - (isBeside ? new Vector2(side, 0) : new Vector2(0, side));
        float scale = Math.Min(room.X, room.Y - (LinesHeight * zoom)) / BoardSize;
        float top = (screen.Y - room.Y + (LinesHeight * zoom) + (BoardSize * scale)) / 2;
        Put(lines, new Vector3((room.X / 2) - screen.X, top - (LinesHeight * zoom / 2), 0), zoom);

        // Each cell keeps its place, whichever are used.
        Vector3 middle = new((room.X - screen.X) / 2, top - (LinesHeight * zoom) - (BoardSize * scale / 2), 0);
        Position corner = default;
        Put(view.Node, middle + ((new BoardGeometry(PlayRange.Whole).PlaceOf(corner) - view.Geometry.PlaceOf(corner)) * scale), scale);
    }

    private static void Put(Node node, Vector3 place, float scale)
    {
        if (node.Position != place || node.Scale.X != scale)
        {
            node.Position = place;
            node.Scale = new Vector3(scale, scale, 1);
            node.Jump();
        }
    }
}
