/*
 * Makes one step on the right of the board and checks what the belt on the left has done by the
 * time the board rests. The belt is a line of the stage text, and the left cells are read back as
 * digits in reading order. The stages name no births, so pieces eaten on the right are not
 * replaced.
 */
using Game.Board;

namespace Board.Tests;

public class TransportersTests
{
    /// <summary>The belt is on the left; the step is made on the right.</summary>
    private const string Stage = """
        steps 9

        board
          ...#...
          ...#...

        pieces
          123.115
          456.561

        """;

    [Fact]
    public void ABeltCarriesItsPiecesOneCellOnAfterEachStep()
    {
        BoardGame game = Play("belt 0,0 1,0 2,0 2,1 1,1 0,1");

        // Each piece moves to the next cell in the belt's list and the last wraps to the first:
        // the 4 from 0,1 goes to 0,0, and 123 over 456 becomes 412 over 563.
        Assert.Equal("412563", Row(game, 0) + Row(game, 1));
        Assert.Equal(9, TestBoard.Pieces(game.Area).Count);
    }

    [Theory]
    [InlineData("belt 0,0 1,0 2,0 2,1 1,1 0,1", GridFlag.Cage)]
    [InlineData("belt 0,0 1,0 2,0 2,1 1,1 0,1", GridFlag.RoundDoor)]
    [InlineData("belt open 0,0 1,0 2,0 2,1 1,1 0,1", GridFlag.None)]
    public void ABeltThatIsOpenOrBlockedStandsStill(string belt, GridFlag block)
    {
        BoardGame game = Play(belt, block);

        Assert.Equal("123456", Row(game, 0) + Row(game, 1));
        Assert.Equal(9, TestBoard.Pieces(game.Area).Count);
    }

    [Fact]
    public void OneOpenBeltDoesNotStopTheOthers()
    {
        BoardGame game = Play("belt open 2,0 2,1\nbelt 0,0 1,0 1,1 0,1");

        Assert.Equal("413526", Row(game, 0) + Row(game, 1));
    }

    [Fact]
    public void ALineThatABeltMakesIsEaten()
    {
        // The belt changes the red and the blue piece, and a blue column stands.
        BoardGame game = TestPlay.Begin(StageSource.Parse("""
            steps 9
            board
              ..#...
              ..#...
              ..#...
            pieces
              35.115
              23.561
              13.226
            belt 0,0 1,0
            """));
        // The swap makes 111 at the top right; afterwards 3 and 5 have changed places and column 1
        // reads 333.
        Assert.True(game.Swap(new Position(5, 0), new Position(5, 1)));
        TestPlay.Settle(game);

        Assert.Equal(0, game.Area.Counters.GetGameCounter(TBlockColor.Blue).currentCount);
    }

    private static BoardGame Play(string belt, GridFlag block = GridFlag.None)
    {
        StageData stage = StageSource.Parse(Stage + belt);
        // A cage or door on the belt's second cell alone is enough to hold all six pieces.
        stage.AddFlag(new Position(1, 0), block);
        BoardGame game = TestPlay.Begin(stage);
        // Row 115 becomes 111, the match that makes the step count; twelve pieces less three leave
        // nine.
        Assert.True(game.Swap(new Position(6, 0), new Position(6, 1)));
        TestPlay.Settle(game);
        return game;
    }

    private static string Row(BoardGame game, int y) => string.Concat(Enumerable.Range(0, 3).Select(x => (int)game.Area.GetBlock(x, y)!.color));
}
