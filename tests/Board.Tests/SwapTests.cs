/*
 * Tests when two pieces may change places, what happens while they do, and which move the hint
 * shows. The tests start a game, let it settle and then swap, often changing the running area
 * first or in the middle of the swap. Settle carries a swap through to its end, so what is checked
 * before it concerns pieces still on their way. Area.Playing is the state of the running game: its
 * counts and limits can be set directly to bring a situation about.
 */
using Game.Board;

namespace Board.Tests;

public class SwapTests
{
    /// <summary>
    /// Swapping From and To puts three 1s into the middle row. Swapping 0,0 and 1,0 makes no line,
    /// which is why the tests for a useless swap use that pair.
    /// </summary>
    private const string Board = "2134\n1213\n4341";

    private static readonly Position From = new(1, 0);
    private static readonly Position To = new(1, 1);

    [Fact]
    public void ASwapThatMakesNothingComesBackAndCostsNothing()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage(Board));
        TestPlay.Settle(game);
        LogicBlock moved = game.Area.GetBlock(0, 0)!;

        Assert.True(game.Swap(new Position(0, 0), From));
        // The piece belongs to its new cell at once, while its offset of minus one cell still
        // shows it at the old place. The offset runs to 0 during the swap.
        Assert.Equal((From, -GameArea.CellSize), (moved.Cell, moved.x_move));
        // This swap would make a match, but the piece at From is still moving.
        Assert.False(game.Swap(From, To));
        TestPlay.Settle(game);

        Assert.Equal((new Position(0, 0), 0), (moved.Cell, moved.x_move));
        Assert.Equal(20, game.StepsLeft);
    }

    [Theory]
    [InlineData("far")]
    [InlineData("rope")]
    [InlineData("cage")]
    [InlineData("door")]
    [InlineData("virus")]
    [InlineData("hole")]
    [InlineData("goals met")]
    [InlineData("no step")]
    [InlineData("tutorial over")]
    public void ASwapCanBeForbidden(string reason)
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage(Board));
        TestPlay.Settle(game);
        // Shows that the swap is allowed as things stand, so the refusal below comes from the one
        // change made for the case. "far" changes nothing on the board and picks a diagonal cell
        // instead.
        Assert.True(game.CanSwap(From, To));

        StageData stage = game.Area.Playing;
        switch (reason)
        {
            case "rope":
                // The rope lies on the side of From that faces To.
                stage.Ropes[From.ToInt()] = [TDirection.EDir_Down];
                break;
            case "cage":
                game.Area.GetBlock(To)!.InitLockState(GridFlag.Cage);
                break;
            case "door":
                stage.AddFlag(To, GridFlag.RoundDoor);
                break;
            case "virus":
                TestBoard.Put(game.Area, To, TSpecialBlock.Virus, TBlockColor.None);
                break;
            case "hole":
                game.Area.MakeBlockFree(To);
                break;
            case "goals met":
                // In the running game this counts what has been collected, so 99 meets the goal.
                stage.CollectCount[0] = 99;
                break;
            case "no step":
                stage.StepLimit = 0;
                break;
            case "tutorial over":
                game.Quit();
                break;
        }

        Assert.False(game.Swap(From, reason == "far" ? new Position(2, 1) : To));
    }

    /// <summary>
    /// The swap of two specials has effects of its own when it arrives. Ending the game before that
    /// must be final, so each of the 500 ticks is checked and not just the last.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGameThatEndsWhileTwoSpecialsChangePlacesStaysOver(bool won)
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage(Board));
        TestPlay.Settle(game);
        // Both specials keep the colours of the pieces they replace, so the swap still fits the
        // picture.
        TestBoard.Put(game.Area, From, TSpecialBlock.Bomb, game.Area.GetBlock(From)!.color);
        TestBoard.Put(game.Area, To, TSpecialBlock.EatLineDir0, game.Area.GetBlock(To)!.color);
        Assert.True(game.Swap(From, To));

        // A match elsewhere may have met them.
        game.Area.Playing.CollectCount[0] = won ? 99 : 0;
        Assert.True(won ? game.QuickEnd() : game.Quit());

        for (int i = 0; i < 500; i++)
        {
            game.Tick();
            Assert.Equal((true, won), (game.IsOver, game.IsWon));
        }
    }

    /// <summary>What hangs in a swap waits there, whatever happens below.</summary>
    [Fact]
    public void APieceDoesNotFallOutOfItsSwap()
    {
        // The column reads 2 1 1 3 1 4 from the top. Swapping the 3 with the 1 below it lines up
        // three 1s at 0,1 to 0,3.
        BoardGame game = TestPlay.Begin(TestBoard.Stage("2\n1\n1\n3\n1\n4"));
        TestPlay.Settle(game);

        Assert.True(game.Swap(new Position(0, 3), new Position(0, 4)));
        // Opens a gap right below the swap and starts the fall by hand while both pieces are on
        // their way.
        game.Area.MakeBlockFree(new Position(0, 5));
        game.Area.Gravity.DropDown();
        TestPlay.Settle(game);

        // 19 shows that the swap made its match and cost a step. The blue 3 then came to rest in
        // the gap, after the swap and not instead of it.
        Assert.Equal(19, game.StepsLeft);
        Assert.Equal(TBlockColor.Blue, game.Area.GetBlock(0, 5)!.color);
    }

    [Fact]
    public void AMoveIsShownFromTheStartAndAfterEverySwap()
    {
        var hints = new HintCount();
        BoardGame game = TestPlay.Begin(TestBoard.Stage(Board), hints);
        TestPlay.Settle(game);
        game.Tick();
        Assert.Equal((1, 0), (hints.Found, hints.Cleared));

        Assert.True(game.Swap(new Position(0, 0), From));
        TestPlay.Settle(game);
        game.Tick();
        // Even a swap that comes back clears the hint, so the same board is searched again and a
        // second hint follows.
        Assert.Equal((2, 1), (hints.Found, hints.Cleared));
    }

    [Fact]
    public void TheHintPrefersWhatTheGoalsAskFor()
    {
        // A line of four reds at the top, three greens for the goal further down.
        StageData stage = TestBoard.Stage("55356\n34543\n12421\n21263");
        stage.CollectColors[0] = TBlockColor.Green;
        stage.CollectCount[0] = 9;
        BoardGame game = TestPlay.Begin(stage);
        ulong before = game.Hash();

        // Bringing 2,1 up would make four reds, bringing 2,3 up three greens. The goal outweighs
        // the longer line.
        Assert.True(game.Area.Hints.Help());
        // Looking for a hint must leave the state of the game as it was, so that asking for help
        // doesn't change how it goes on.
        Assert.Equal(before, game.Hash());
        Assert.All(game.Area.HelpBlocks, cell => Assert.Equal(TBlockColor.Green, game.Area.GetBlock(cell)!.color));

        TestBoard.Put(game.Area, new Position(4, 0), TSpecialBlock.Rainbow, TBlockColor.Cyan);
        Assert.True(game.Area.Hints.Help());
        // The rainbow has no green beside it yet, so the three greens remain the better move.
        Assert.Equal(3, game.Area.HelpBlocks.Count);

        TestBoard.Put(game.Area, new Position(4, 1), TSpecialBlock.Normal, TBlockColor.Green);
        Assert.True(game.Area.Hints.Help());
        // With a green at 4,1 the rainbow serves the goal itself, and the hint changes to this
        // pair, the coloured piece first.
        Assert.Equal([new Position(4, 1), new Position(4, 0)], game.Area.HelpBlocks);
    }

    private sealed class HintCount : SilentListener
    {
        public int Found { get; private set; }

        public int Cleared { get; private set; }

        public override void HintFound(IReadOnlyList<Position> cells) => Found++;

        public override void HintCleared() => Cleared++;
    }
}
