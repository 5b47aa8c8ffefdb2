using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>Where the cells of a board are, seen from the middle of those that are used.</summary>
public readonly record struct BoardGeometry(PlayRange Range)
{
    public const float BLOCKWIDTH = GameArea.CellSize;
    public const float BLOCKHEIGHT = GameArea.CellSize;
    public const float BLOCKWIDTHHALF = BLOCKWIDTH / 2;
    public const float BLOCKHEIGHTHALF = BLOCKHEIGHT / 2;

    /// <summary>Where a stage's board stands, seen from the middle of the screen: it leaves room for the goals.</summary>
    public static readonly Vector3 PlaceOnScreen = new(0, -44, 0);

    /// <summary>The left edge of column 0.</summary>
    public float gameAreaX => -BLOCKWIDTH * (Range.XStart + (Range.Width / 2f));

    /// <summary>The top edge of row 0, counted downward.</summary>
    public float gameAreaY => -BLOCKHEIGHT * (Range.YStart + (Range.Height / 2f));

    public Vector2 Size => new(Range.Width * BLOCKWIDTH, Range.Height * BLOCKHEIGHT);

    /// <summary>The upper edge of a stage's board, seen from the middle of the screen.</summary>
    public float TopOnScreen => PlaceOnScreen.Y + (Size.Y / 2);

    /// <summary>The opposite of one of the four sides.</summary>
    public static TDirection GetOtherDirection(TDirection side) => (TDirection)(((int)side + 2) % 4);

    /// <summary>Side by side, or touching as they would if every even column stood half a cell lower.</summary>
    public static bool CheckTwoPosLinked(Position first, Position second) =>
        Position.GetSqrtDistance(first, second) == 1 || (Math.Abs(first.x - second.x) == 1 && second.y - first.y == (first.x % 2 == 0 ? 1 : -1));

    /// <summary>The way to the neighbouring cell.</summary>
    public static Vector3 StepTo(TDirection direction)
    {
        Position step = default(Position).GoTo(direction);
        return new Vector3(step.x * BLOCKWIDTH, -step.y * BLOCKHEIGHT, 0);
    }

    public float GetXPos(int x) => gameAreaX + (BLOCKWIDTH * x) + BLOCKWIDTHHALF;

    /// <summary>Counted downward, as rows are.</summary>
    public float GetYPos(int y) => gameAreaY + (BLOCKHEIGHT * y) + BLOCKHEIGHTHALF;

    /// <summary>The middle of a cell as the scene counts, upward.</summary>
    public Vector3 PlaceOf(Position cell) => new(GetXPos(cell.x), -GetYPos(cell.y), 0);

    public Position CellAt(Vector3 place) =>
        new((int)MathF.Floor((place.X - gameAreaX) / BLOCKWIDTH), (int)MathF.Floor((-place.Y - gameAreaY) / BLOCKHEIGHT));
}
