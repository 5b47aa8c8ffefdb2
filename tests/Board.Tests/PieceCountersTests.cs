/*
 * Checks that the kept numbers of pieces stay right when a piece changes its kind, is eaten, is
 * taken away or is hit in a cage. The boards are small enough to count by eye, and Recount
 * confirms the numbers as a whole. The last test plays a real swap; the others call the pieces and
 * the area directly.
 */
using Game.Board;

namespace Board.Tests;

public class PieceCountersTests
{
    [Fact]
    public void PiecesAreCountedOnceWhateverHappensToThem()
    {
        GameArea area = TestBoard.Area("1122\n3344");
        LogicBlock line = area.GetBlock(0, 0)!;

        line.Become(TSpecialBlock.EatLineDir0, TBlockColor.Purple);
        area.GetBlock(1, 0)!.Become(TSpecialBlock.EatLineDir1, TBlockColor.Purple);
        // A line piece counts as LineBomb and no longer by its colour, so Purple falls from 2 to
        // 0.
        Assert.Equal((0, 2), (Count(TBlockColor.Purple), Count(TBlockColor.LineBomb)));
        Assert.True(area.Counters.Recount());

        line.Eat(0);
        Assert.Equal(1, Count(TBlockColor.LineBomb));
        // Eat has already taken the line piece off the count, so freeing its cell must not do so
        // again. The blue piece was not eaten: it leaves the count, 2 to 1, without being counted
        // as destroyed.
        area.MakeBlockFree(new Position(0, 0));
        area.MakeBlockFree(new Position(0, 1));
        Assert.Equal((1, 1), (Count(TBlockColor.LineBomb), Count(TBlockColor.Blue)));
        Assert.Equal(1, area.Counters.GetGameCounter(TBlockColor.LineBomb).destoryCount);
        Assert.Equal(0, area.Counters.GetGameCounter(TBlockColor.Blue).destoryCount);
        Assert.True(area.Counters.Recount());

        int Count(TBlockColor kind) => area.Counters.GetGameCounter(kind).currentCount;
    }

    [Fact]
    public void ACagedPieceThatIsHitStaysCounted()
    {
        GameArea area = TestBoard.Area("11");
        LogicBlock caged = area.GetBlock(0, 0)!;
        caged.InitLockState(GridFlag.Cage);

        caged.Eat(0);

        // The piece is busy being eaten, yet both purples are still counted, because the cage
        // takes the hit.
        Assert.Equal(1, area.EatingBlockCount);
        Assert.Equal(2, area.Counters.GetGameCounter(TBlockColor.Purple).currentCount);
    }

    /// <summary>Where bees are a goal, jelly counts for it; the bee still stands there.</summary>
    [Fact]
    public void JellyThatCountsForBeesLeavesTheirNumberAlone()
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345\n23453");
        stage.GridData[0, 0] |= GridFlag.Jelly;
        stage.CollectColors[0] = TBlockColor.Bee;
        stage.CollectCount[0] = 9;
        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        TestBoard.Put(game.Area, new Position(4, 3), TSpecialBlock.Bee, TBlockColor.None);

        Assert.True(game.Swap(new Position(3, 0), new Position(2, 0)));
        TestPlay.Settle(game);

        Assert.Equal(1, game.Area.Playing.CollectCount[0]);
        Assert.Equal(1, game.Area.Counters.GetGameCounter(TBlockColor.Bee).currentCount);
    }
}
