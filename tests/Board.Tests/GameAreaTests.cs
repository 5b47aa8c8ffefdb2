using Game.Board;

namespace Board.Tests;

public class GameAreaTests
{
    [Fact]
    public void ACopySharesNothing()
    {
        StageData stage = TestBoard.Stage("123\n456");
        stage.Ropes[0] = [TDirection.EDir_Right];
        GameArea area = TestBoard.Area(stage);
        area.GetBlock(0, 0)!.Eat(100);
        area.Due.Add(DueRule.ProcessCell, 100, new Position(0, 0), area.GetBlock(0, 0));
        ulong before = area.Hash();

        var copy = new GameArea(area.Loaded, area.Settings, area.Player, SilentListener.Instance);
        copy.AICopyArea(area);
        Assert.Equal(before, copy.Hash());
        Assert.Equal(1, copy.EatingBlockCount);

        copy.Playing.Ropes[0] = [TDirection.EDir_Down];
        copy.MakeBlockFree(new Position(0, 0));
        copy.GetBlock(1, 1)!.Recolor(TBlockColor.Purple);
        copy.Playing.AddFlag(new Position(2, 0), GridFlag.Jelly);
        copy.CurTime = 500;
        copy.Due.Add(DueRule.JetBlockEnd, 100, default);

        Assert.NotEqual(before, copy.Hash());
        Assert.Equal(before, area.Hash());
        Assert.Equal(TDirection.EDir_Right, area.Playing.Ropes[0][0]);
    }

    [Fact]
    public void OnlyADelayOfZeroActsInsideTheCall()
    {
        GameArea area = TestBoard.Area("12");
        var hole = new Position(8, 8);

        area.Due.Add(DueRule.ProcessCell, 0, hole);
        Assert.True(area.Due.IsEmpty);

        area.Due.Add(DueRule.ProcessCell, 20, hole);
        area.CurTime = 20;
        area.Due.ProcessDelayProcessGrid();
        Assert.False(area.Due.IsEmpty);
        area.CurTime = 40;
        area.Due.ProcessDelayProcessGrid();
        Assert.True(area.Due.IsEmpty);
    }
}
