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
        Assert.Equal((0, 2), (Count(TBlockColor.Purple), Count(TBlockColor.LineBomb)));
        Assert.True(area.Counters.Recount());

        line.Eat(0);
        Assert.Equal(1, Count(TBlockColor.LineBomb));
        area.MakeBlockFree(new Position(0, 0));
        area.MakeBlockFree(new Position(0, 1));
        Assert.Equal((1, 1), (Count(TBlockColor.LineBomb), Count(TBlockColor.Blue)));
        Assert.Equal(1, area.Counters.GetGameCounter(TBlockColor.LineBomb).totalDestoryCount);
        Assert.Equal(0, area.Counters.GetGameCounter(TBlockColor.Blue).totalDestoryCount);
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

        Assert.Equal(1, area.EatingBlockCount);
        Assert.Equal(2, area.Counters.GetGameCounter(TBlockColor.Purple).currentCount);
    }
}
