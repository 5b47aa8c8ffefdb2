/*
 * Hits the obstacles of cells directly on a GameArea, with no game ticking, so each test decides
 * when a hit falls and when time passes. A stage is drawn as text, the obstacle is written into
 * its cell data, and TestBoard.Area builds the board. Where an obstacle has hit points or a box
 * count, Scenery.SetUp comes before the first hit. Results are read from the cell's flags, the
 * goal counts and the calls a listener hears.
 */
using Game.Board;

namespace Board.Tests;

public class CellObstacleTests
{
    /// <summary>
    /// No three equal pieces lie in line here.
    /// </summary>
    private const string Picture = "11214\n34532\n52345\n23453";

    private static readonly Position Cell = new(1, 1);

    /// <summary>Every hit takes one level off, tells how many are left, and counts for the goal; then the cell is open to pieces.</summary>
    [Theory]
    [InlineData(GridFlag.Stone, TBlockColor.Stone, 1)]
    [InlineData(GridFlag.Stone4, TBlockColor.Stone, 4)]
    [InlineData(GridFlag.Stone6, TBlockColor.Stone, 6)]
    [InlineData(GridFlag.Chocolate, TBlockColor.SelfGrowBlock, 1)]
    [InlineData(GridFlag.Jelly, TBlockColor.Jelly, 1)]
    [InlineData(GridFlag.JellyDouble, TBlockColor.Syrup, 2)]
    public void ALayerTakesItsHits(GridFlag layer, TBlockColor goal, int hits)
    {
        StageData stage = TestBoard.Stage(Picture);
        stage.GridData[Cell] = layer | GridFlag.NotGenerateCap;
        // Takes the drawn piece out, since this cell is to hold the obstacle alone.
        stage.ColorArray.Remove(Cell.ToInt());
        stage.CollectColors[0] = goal;
        // More than the hits can reach, so the goal stays open throughout.
        stage.CollectCount[0] = 99;
        List<object?> left = [];
        // The last argument of LayerHit is the number of levels left.
        GameArea area = TestBoard.Area(stage, AnyListener.That((call, values) => left.AddRange(call == nameof(IBoardListener.LayerHit) ? [values[^1]] : [])));

        for (int i = 0; i < hits; i++)
        {
            // Checked before each hit, so a layer that gave way too early would show.
            Assert.True(area.Playing.CheckFlag(Cell, GridFlag.AnyStone | GridFlag.Chocolate | GridFlag.AnyJelly));
            area.Eating.ProcessEatChanges(Cell, null);
        }

        // Four hits on Stone4 have to report 3, 2, 1, 0.
        Assert.Equal(Enumerable.Range(0, hits).Reverse().Cast<object?>(), left);

        Assert.False(area.Playing.CheckFlag(Cell, GridFlag.AnyStone | GridFlag.Chocolate | GridFlag.AnyJelly));
        Assert.Equal(hits, area.Playing.CollectCount[0]);
        Assert.Equal(hits, area.Counters.GetGameCounter(goal).destoryCount);
    }

    [Fact]
    public void NothingIsHitUnderABoxOrBehindAClosedDoor()
    {
        GameArea area = TestBoard.Area(Picture);
        area.Playing.AddFlag(Cell, GridFlag.Jelly | GridFlag.RoundDoor);
        // Neither the general way of eating a cell nor the jelly's own hit may reach through the
        // closed door. Once doorOpen is set, the same HitJelly call takes the jelly off.
        area.Eating.EatBlock(Cell, EatLook.Quiet, 0, onlyChangeGridOnce: false, eatSpecial: true);
        area.CellObstacles.HitJelly(Cell);
        Assert.Equal((BlockState.Normal, true), (area.GetBlock(Cell)!.CurState, area.Playing.CheckFlag(Cell, GridFlag.Jelly)));

        area.GridDatas[Cell].doorOpen = true;
        area.CellObstacles.HitJelly(Cell);
        Assert.False(area.Playing.CheckFlag(Cell, GridFlag.Jelly));
    }

    /// <summary>A wave from around counts once for the whole block, an effect for each cell, and nothing while it breaks.</summary>
    [Fact]
    public void BigBlocksBreakOnceEach()
    {
        StageData stage = TestBoard.Stage("....1\n....2");
        stage.CollectColors[0] = TBlockColor.BigGrid1;
        stage.CollectCount[0] = 99;
        // The blocks begin at (0, 0) and (2, 0) and together cover columns 0 to 3 of both rows.
        stage.BigGridsMap.Add(0, 0);
        stage.BigGridsMap.Add(2, 0);
        GameArea area = TestBoard.Area(stage);
        area.Scenery.SetUp();
        BigGrids blocks = area.BigGrids;

        blocks.HitBigGrid(new Position(0, 0), fromAround: true);
        // The second wave touches another cell of the same block and takes nothing more off, so 2
        // hit points are left.
        blocks.HitBigGrid(new Position(1, 1), fromAround: true);
        Assert.Equal(2, area.GridDatas[0, 0].hp);

        // Four effects strike each block, which is more than the first one has points left. What
        // falls after the breaking hit must not score, so the total is exactly two breaks.
        foreach (int x in new[] { 0, 1, 0, 1, 2, 3, 2, 3 })
        {
            blocks.HitBigGrid(new Position(x, 1), fromAround: false);
        }

        Assert.Equal(2 * ScorePoints.EatBigGrid, area.Scores.Progress);
        // Broken blocks stay until their removal time is over. The clock is set just past it, and
        // the queue of due work then clears the cells.
        area.CurTime += TestBoard.Settings.BigGridRemove + 20;
        area.Due.ProcessDelayProcessGrid();
        Assert.Equal(2, area.Playing.CollectCount[0]);
        Assert.True(area.Due.IsEmpty);
        Assert.All(Enumerable.Range(0, 4), x => Assert.True(area.Playing.CheckDropAble(x, 0)));
    }

    /// <summary>A match takes the petal of its colour; an effect spares what a goal wants.</summary>
    [Theory]
    [InlineData(TBlockColor.Green, "1.3")]
    [InlineData(TBlockColor.Yellow, "123")]
    [InlineData(TBlockColor.None, "12.")]
    public void AFlowerLosesAPetal(TBlockColor hit, string left)
    {
        // The petals are purple, green and blue, written 1, 2 and 3, with a dot for a lost one.
        // Yellow finds no petal of its colour; None stands for an effect, which takes the blue one
        // and spares the purple one that the goal wants.
        GameArea area = FlowerArea(TBlockColor.Flower1);
        area.Flowers.HitFlower(Cell, hit);
        Assert.Equal(left, string.Concat(area.GridDatas[Cell].flowerColor.Select(color => color == TBlockColor.None ? "." : $"{(int)color}")));
    }

    [Fact]
    public void AFlowerGoesWithItsLastPetal()
    {
        GameArea area = FlowerArea(TBlockColor.Flower);
        for (int i = 0; i < 4; i++)
        {
            // Three hits take the three petals and return true; the fourth finds nothing and
            // returns false.
            Assert.Equal(i < 3, area.Flowers.HitFlower(Cell, TBlockColor.None));
        }

        // The goal counts the flower once, not each petal.
        Assert.Equal((1, true), (area.Playing.CollectCount[0], area.Playing.CheckDropAble(Cell.x, Cell.y)));
    }

    /// <summary>What it colours, by how many pieces there are to colour. One without any waits for the next step.</summary>
    [Theory]
    [InlineData("66.66", 0)]
    [InlineData("16.62", 2)]
    [InlineData("12.34", 3)]
    public void AJetBottleFiresAtItsThirdHit(string picture, int colored)
    {
        StageData stage = TestBoard.Stage(picture);
        var bottle = new Position(2, 0);
        stage.GridData[bottle] = GridFlag.NotGenerateCap | GridFlag.JetBottle;
        stage.JetBottles.Add(2, (int)TBlockColor.Cyan);
        GameArea area = TestBoard.Area(TestBoard.Endless(stage));
        area.Scenery.SetUp();
        for (int i = 0; i < 4; i++)
        {
            // One hit more than the bottle needs; a bottle that can't fire stays at 0 hit points
            // and does not go below.
            area.CellObstacles.HitJetBottle(bottle);
        }

        // Counted before the bottle fires, so the difference is what it coloured. In 66.66 all are
        // cyan already, giving 0; 16.62 has two others, giving 2; 12.34 has four, of which 3 are
        // taken.
        int cyan = area.Counters.GetGameCounter(TBlockColor.Cyan).currentCount;
        Assert.Equal(colored > 0, area.JetBottles.JetBlock());
        Assert.Equal(colored, area.Counters.GetGameCounter(TBlockColor.Cyan).currentCount - cyan);
        // Firing fills the bottle up to 3 again, while one that found nothing stays empty.
        Assert.Equal(colored > 0 ? 3 : 0, area.GridDatas[bottle].hp);

        area.EndOfTurn.OnStep();
        // After the step, the bottle that could not fire is still marked as waiting.
        Assert.Equal(colored == 0, area.Turn.NeedJetingBlock);
    }

    /// <summary>Each key hits every box; the keys that are left when the last one opens become plain.</summary>
    [Fact]
    public void KeysOpenAllBoxes()
    {
        StageData stage = TestBoard.Stage(Picture);
        // The first box opens at one hit, the second, over the piece in Cell, at two.
        foreach ((int key, int hits) in new[] { (0, 1), (11, 2) })
        {
            stage.GridData[Position.CreatePosition(key)] |= GridFlag.TreasureBox;
            stage.TreasureBoxes.Add(key, hits);
        }

        GameArea area = TestBoard.Area(stage);
        area.Scenery.SetUp();
        LogicBlock boxed = area.GetBlock(Cell)!;
        boxed.InitLockState(GridFlag.TreasureBox);
        LogicBlock spare = TestBoard.Put(area, new Position(4, 3), TSpecialBlock.Key, TBlockColor.Cyan);
        LogicBlock used = TestBoard.Put(area, new Position(5, 3), TSpecialBlock.Key, TBlockColor.Red);

        // This opens the first box and takes one hit off the second. The spare key stays a key
        // until the next call opens that one too.
        area.CellObstacles.HitTreasureBox(used);
        Assert.Equal((BlockState.Locked, TSpecialBlock.Key), (boxed.CurState, spare.special));
        area.CellObstacles.HitTreasureBox(used);
        Assert.Equal((BlockState.Normal, TSpecialBlock.Normal), (boxed.CurState, spare.special));
    }

    /// <summary>
    /// The goal is a parameter because it decides which petals an effect spares. The petals are set
    /// after the area is built, so each test starts from the same three.
    /// </summary>
    private static GameArea FlowerArea(TBlockColor goal)
    {
        StageData stage = TestBoard.Stage(Picture);
        stage.GridData[Cell] = GridFlag.NotGenerateCap | GridFlag.Flower;
        stage.CollectColors[0] = goal;
        stage.CollectCount[0] = 9;
        GameArea area = TestBoard.Area(stage);
        area.GridDatas[Cell].flowerColor = [TBlockColor.Purple, TBlockColor.Green, TBlockColor.Blue];
        return area;
    }
}
