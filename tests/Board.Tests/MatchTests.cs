/*
 * Checks which special a match earns, how many pieces it takes, and what becomes of the special in
 * a played move. The first half is driven by pictures: Pictures.Parse pairs each with the name
 * above it, Look turns it into a board and asks the match finder from the X, and the text that
 * comes back is compared with that name. The other tests begin a real game, swap and let it
 * settle, then look at the pieces, counters and score.
 */
using Game.Board;

namespace Board.Tests;

public class MatchTests
{
    /// <summary>
    /// Pieces of one colour, looked at from the X, with the special that they earn and how many go. D is a piece
    /// behind a closed door. Squares count only where the stage of the game allows them.
    /// </summary>
    private const string Shapes = """
        Normal:3    EatLineDir1:4   EatLineDir0:4   Rainbow:5   Rainbow:6   XBomb:5     XBomb:5     Bomb:5      Normal:3
        .....       X....           oXoo..          ooXoo       oooooX      .o...       oXo..       Xoo..       ooo..
        .oXo.       o....           ......          .....       ......      oXo..       .o...       o....       .o...
        .....       o....           ......          .....       ......      .o...       .o...       o....       .X...
        .....       o....           ......          .....       ......      .....       .....       .....       .....

        EatLineDir0:6   XBomb:6     EatLineDir1:7   Rainbow:7   none:1      none:1      Normal:3    Normal:3
        Xooo.           oXoo.       Xooo.           Xoooo       .oX..       Xo...       ...o.       .....
        o....           .o...       o....           o....       .....       oo...       ooX..       ooXDo
        o....           .o...       o....           o....       .....       .....       ...o.       .....
        .....           .....       o....           .....       .....       .....       .....       .....
        """;

    /// <summary>
    /// The two by two square that is none:1 in Shapes is FlyBomb:4 here. A line of four or a
    /// crossing goes before the square: Xooo over oo has six pieces but gives EatLineDir0:4, so the
    /// two below are left out. A line of three shares two pieces with the square, hence 3 + 4 - 2 =
    /// 5 in FlyBomb:5.
    /// </summary>
    private const string Squares = """
        FlyBomb:4   FlyBomb:5   FlyBomb:5   EatLineDir0:4   XBomb:5     none:1      Normal:3
        Xo..        ooX.        Xo..        Xooo            oXo.        Xo..        oXo.
        oo..        .oo.        oo..        oo..            .oo.        oD..        ....
        ....        ....        o...        ....            .o..        ....        ....
        """;

    private static readonly BoardSettings WithSquares = TestBoard.Settings with { OpenPlaneBomb = true };

    /// <summary>
    /// A row and a column that cross at the X count it once: Xooo over a column of three is 4 + 3 -
    /// 1 = 6.
    /// </summary>
    public static TheoryData<string, string> ShapeCases() => Pictures.Parse(Shapes);

    public static TheoryData<string, string> SquareCases() => Pictures.Parse(Squares);

    [Theory]
    [MemberData(nameof(ShapeCases))]
    public void ShapesEarn(string earned, string picture) => Assert.Equal(earned, Look(picture, TestBoard.Settings));

    [Theory]
    [MemberData(nameof(SquareCases))]
    public void SquaresEarn(string earned, string picture) => Assert.Equal(earned, Look(picture, WithSquares));

    [Fact]
    public void TheSpecialIsMadeOnThePieceThatWasMovedAndKeepsItsColour()
    {
        StageData stage = TestBoard.Stage("23145\n11211\n54354");
        stage.GridData[2, 1] |= GridFlag.JellyDouble;
        BoardGame game = TestPlay.Begin(stage);

        // The purple 1 comes down into the gap of 11211 and makes five. Double jelly lies under
        // that square, so a single layer must be left afterwards.
        Assert.True(game.Swap(new Position(2, 0), new Position(2, 1)));
        TestPlay.Settle(game);

        LogicBlock rainbow = game.Area.GetBlock(2, 1)!;
        Assert.Equal((TSpecialBlock.Rainbow, TBlockColor.Purple), (rainbow.special, rainbow.color));
        Assert.Equal(GridFlag.Jelly, game.Area.Playing.GridData[2, 1] & GridFlag.AnyJelly);
        Assert.Equal(1, game.Area.Counters.GetGameCounter(TBlockColor.ColorBomb).currentCount);
    }

    /// <summary>The moved piece has a power of its own: it goes off, and a plain piece becomes the new special.</summary>
    [Fact]
    public void ASpecialThatMatchesIsNotOverwritten()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("2314\n1121\n5435"));
        TestBoard.Put(game.Area, new Position(2, 0), TSpecialBlock.EatLineDir0, TBlockColor.Purple);

        Assert.True(game.Swap(new Position(2, 0), new Position(2, 1)));
        TestPlay.Settle(game);

        // Two of the line beside it, and its column of three.
        Assert.Equal([TSpecialBlock.EatLineDir0], Specials(game.Area));
        Assert.Equal(12 - 5, TestBoard.Pieces(game.Area).Count);
    }

    [Fact]
    public void ABubbleIsCollectedWhenItBecomesTheSpecial()
    {
        StageData stage = TestBoard.Stage("2314\n1121\n5435");
        stage.CollectColors[0] = TBlockColor.ColorBubble;
        stage.CollectCount[0] = 5;
        BoardGame game = TestPlay.Begin(stage);
        TestBoard.Put(game.Area, new Position(2, 0), TSpecialBlock.ColorBubble, TBlockColor.Purple);

        Assert.True(game.Swap(new Position(2, 0), new Position(2, 1)));
        TestPlay.Settle(game);

        Assert.Equal([TSpecialBlock.EatLineDir0], Specials(game.Area));
        // Playing.CollectCount holds what has been gathered so far, while the 5 in the stage is
        // what is asked for.
        Assert.Equal(1, game.Area.Playing.CollectCount[0]);
    }

    [Fact]
    public void ABareSquareScoresAsFourPieces()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("1213\n1132\n3214"), settings: WithSquares);

        Assert.True(game.Swap(new Position(1, 0), new Position(2, 0)));

        // Two for four pieces, four for the shape and one for the first match of the move; three pieces go.
        TestPlay.Settle(game);
        Assert.Equal([TSpecialBlock.FlyBomb], Specials(game.Area));
        // The fourth piece stays as the flying bomb, so the sum is 500 for the match and 150 for
        // the three others, 650.
        Assert.Equal(2 * (4 + 1) * 50 + 3 * 50, game.Score);
    }

    private static IEnumerable<TSpecialBlock> Specials(GameArea area) =>
        TestBoard.Pieces(area).Select(piece => piece.special).Where(special => special != TSpecialBlock.Normal);

    /// <summary>
    /// The 1 in none:1 is fixed text, not a count; pictures without a match are named to suit.
    /// </summary>
    private static string Look(string picture, BoardSettings settings)
    {
        StageData stage = TestBoard.Stage(picture.Replace('X', '1').Replace('o', '1').Replace('D', '1'));
        // Doors go on the stage before the area is made from it. A D has the same colour as its
        // neighbours, so ooXDo gives Normal:3 only because the closed door breaks the line.
        foreach ((int key, _) in stage.ColorArray)
        {
            Position cell = Position.CreatePosition(key);
            stage.GridData[cell] |= At(picture, cell) == 'D' ? GridFlag.RoundDoor : GridFlag.None;
        }

        GameArea area = TestBoard.Area(stage, settings: settings);
        // Single throws unless the picture has exactly one X.
        Position start = stage.ColorArray.Keys.Select(Position.CreatePosition).Single(cell => At(picture, cell) == 'X');
        var match = new Match();
        return area.MatchFinder.CheckEatLine(start, match) ? $"{match.GenSpecial}:{match.Count}" : "none:1";
    }

    private static char At(string picture, Position cell) => picture.Split('\n')[cell.y][cell.x];
}
