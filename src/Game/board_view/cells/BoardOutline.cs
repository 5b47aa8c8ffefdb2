using Engine.Scenes;
using Game.Board;

namespace Game.BoardView;

/// <summary>The rim around a board of any shape. It is made of quarters that lie in the cells outside of it, holes included.</summary>
public sealed class BoardOutline(GameBlockArea view) : BoardShow(view)
{
    private static readonly Quarter[] Quarters =
    [
        new(-1, -1, Both: 13, Beside: 5, Across: 9, Corner: 7),
        new(-1, 1, Both: 16, Beside: 6, Across: 2, Corner: 4),
        new(1, -1, Both: 14, Beside: 11, Across: 8, Corner: 10),
        new(1, 1, Both: 15, Beside: 12, Across: 3, Corner: 1),
    ];

    private readonly List<Node> _gridAngles = [];

    public override void Begin()
    {
        PlayRange range = Area.Range;
        foreach (Position cell in new PlayRange(range.XStart - 1, range.XEnd + 1, range.YStart - 1, range.YEnd + 1))
        {
            if (!IsUsed(cell.x, cell.y))
            {
                ProcessAngles4Dir(cell);
            }
        }
    }

    public override void Clear()
    {
        _gridAngles.ForEach(static angle => angle.Destroy());
        _gridAngles.Clear();
    }

    private void ProcessAngles4Dir(Position cell)
    {
        foreach (Quarter quarter in Quarters)
        {
            int x = cell.x + quarter.X;
            int y = cell.y + quarter.Y;
            int angle = (IsUsed(x, cell.y), IsUsed(cell.x, y)) switch
            {
                (true, true) => quarter.Both,
                (true, false) => quarter.Beside,
                (false, true) => quarter.Across,
                _ => IsUsed(x, y) ? quarter.Corner : 0,
            };
            if (angle > 0)
            {
                _gridAngles.Add(new CellObjects(View).Copy($"Angle{angle}", cell, View.GameZonePanel));
            }
        }
    }

    private bool IsUsed(int x, int y) => Area.Range.Contains(new Position(x, y)) && Area.IsUsed(new Position(x, y));

    /// <summary>The way to a quarter's corner, and its piece for each way in which the board can touch it.</summary>
    private readonly record struct Quarter(int X, int Y, int Both, int Beside, int Across, int Corner);
}
