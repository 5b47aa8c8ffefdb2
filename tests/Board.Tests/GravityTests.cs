using Game.Board;

namespace Board.Tests;

public class GravityTests
{
    [Fact]
    public void AColumnFallsInOneGoAndIsRefilledFromTheBottomUp()
    {
        StageData stage = TestBoard.Stage("1\n.\n2\n.\n.");
        stage.ExtendBirths[0] = [TSpecialBlock.Normal];
        GameArea area = TestBoard.Area(stage);

        Assert.True(area.Gravity.DropDown());

        Assert.Equal(TBlockColor.Green, area.GetBlock(0, 4)!.color);
        Assert.Equal(new Position(0, 2), area.GetBlock(0, 4)!.droppingFrom);
        Assert.Equal(TBlockColor.Purple, area.GetBlock(0, 3)!.color);
        Assert.Equal([420, 210, 0], new[] { 0, 1, 2 }.Select(y => area.GetBlock(0, y)!.DropingStartTime));
        Assert.Equal(5, area.DropingBlockCount);
        Assert.True(area.Counters.Recount());
    }
}
