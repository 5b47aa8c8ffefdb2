using Game.Board;

namespace Board.Tests;

public class EndOfTurnTests
{
    private const string Picture = "11214\n34532\n52345\n23453";

    private static readonly (Position From, Position To) Move = (new(2, 0), new(3, 0));

    /// <summary>The virus moves first, and the bottle fires only when that has been seen.</summary>
    [Fact]
    public void ARuleThatNeedsTimeHoldsTheNextOneBack()
    {
        var story = new Story();
        StageData stage = TestBoard.Stage(Picture);
        stage.GridData[0, 3] = GridFlag.NotGenerateCap | GridFlag.JetBottle;
        stage.JetBottles.Add(30, (int)TBlockColor.Cyan);
        stage.ColorArray.Remove(30);
        BoardGame game = story.Game = TestPlay.Begin(stage, story);
        TestPlay.Settle(game);
        TestBoard.Put(game.Area, new Position(4, 3), TSpecialBlock.Virus, TBlockColor.None).saveColor = TBlockColor.Cyan;
        game.Area.GridDatas[0, 3].hp = 0;

        Assert.True(game.Swap(Move.From, Move.To));
        TestPlay.Settle(game);

        Assert.Equal(["virus", "jet"], story.Events.Select(happened => happened.What));
        Assert.True(story.Events[1].Time - story.Events[0].Time >= TestBoard.Settings.VirusInfect);
    }

    /// <summary>A flame that burns the board sends the rules round again; a door still counts one step.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStepCountsOnce(bool burns)
    {
        StageData stage = TestBoard.Stage(Picture);
        stage.GridData[4, 3] |= GridFlag.RoundDoor;
        stage.RoundDoors.Add(34, [0, 9, 9]);
        stage.GridData[4, 2] |= GridFlag.Torch;
        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        LogicBlock flame = TestBoard.Put(game.Area, new Position(4, 2), TSpecialBlock.Flame, TBlockColor.None);
        flame.CurState = BlockState.Locked;
        flame.flameRiseCount = burns ? 1 : 0;
        game.Area.Turn.NeedFlamesRise = burns;

        Assert.True(game.Swap(Move.From, Move.To));
        TestPlay.Settle(game);

        Assert.Equal(1, game.Area.GridDatas[4, 3].doorRound);
        Assert.Equal(burns ? 1 : 17, TestBoard.Pieces(game.Area).Count);
    }

    /// <summary>It grows by one cell after a step, over plain pieces first; not when it was hit, nor while its machine pauses.</summary>
    [Theory]
    [InlineData(false, 0, 2)]
    [InlineData(true, 0, 1)]
    [InlineData(false, 1, 1)]
    public void ChocolateGrowsAfterAStepThatHitNone(bool hit, int pause, int left)
    {
        StageData stage = TestBoard.Stage(Picture);
        foreach (Position chocolate in hit ? (Position[])[new(4, 3), new(0, 1)] : [new(4, 3)])
        {
            stage.GridData[chocolate] = GridFlag.NotGenerateCap | GridFlag.Chocolate;
            stage.ColorArray.Remove(chocolate.ToInt());
        }

        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        LogicBlock special = TestBoard.Put(game.Area, new Position(4, 2), TSpecialBlock.Bomb, TBlockColor.Cyan);
        game.Area.Turn.ChocolateMachineGrownLeftStep = pause;

        Assert.True(game.Swap(Move.From, Move.To));
        TestPlay.Settle(game);

        Assert.Equal(left, game.Area.Playing.CalcChocoCount());
        Assert.Equal(TSpecialBlock.Bomb, special.special);
    }

    [Fact]
    public void ABubbleChangesColourWithoutMakingALine()
    {
        for (int seed = 1; seed <= 20; seed++)
        {
            GameArea area = TestBoard.Area("11.22\n34532\n52345");
            area.SetSeed(seed);
            area.Playing.ColorCount = 3;
            LogicBlock bubble = TestBoard.Put(area, new Position(2, 0), TSpecialBlock.ColorBubble, TBlockColor.Yellow);

            area.ColorBubbles.OnDropEndChangeBubbleColor(bubble.Cell);

            Assert.Equal((TBlockColor.Blue, false), (bubble.color, bubble.IsEating()));
        }
    }

    /// <summary>It climbs as often as it was hit and changes places with what is above, but not through stone.</summary>
    [Theory]
    [InlineData(1, GridFlag.None, 2)]
    [InlineData(9, GridFlag.None, 0)]
    [InlineData(9, GridFlag.Stone, 1)]
    public void AFlameRises(int hits, GridFlag above, int row)
    {
        GameArea area = TestBoard.Area("1\n2\n3\n4");
        area.Playing.AddFlag(new Position(0, 0), above);
        LogicBlock flame = TestBoard.Put(area, new Position(0, 3), TSpecialBlock.Flame, TBlockColor.None);
        flame.flameRiseCount = hits;

        Assert.True(area.Flames.ProcessFlamesRise());

        Assert.Equal(row, flame.y);
        Assert.Equal(row == 0 ? TBlockColor.Purple : row == 1 ? TBlockColor.Green : TBlockColor.Blue, area.GetBlock(0, row + 1)!.color);
    }

    /// <summary>It passes one that nothing has hit, but not one that burns on its torch.</summary>
    [Theory]
    [InlineData(0, 1, 3)]
    [InlineData(1, 3, 2)]
    public void AFlameMeetsAnother(int hitsAbove, int row, int rowAbove)
    {
        GameArea area = TestBoard.Area("1\n2\n3\n4");
        area.Playing.AddFlag(new Position(0, 2), hitsAbove > 0 ? GridFlag.Torch : GridFlag.None);
        LogicBlock above = TestBoard.Put(area, new Position(0, 2), TSpecialBlock.Flame, TBlockColor.None);
        LogicBlock flame = TestBoard.Put(area, new Position(0, 3), TSpecialBlock.Flame, TBlockColor.None);
        above.flameRiseCount = hitsAbove;
        flame.flameRiseCount = 2;

        area.Flames.ProcessFlamesRise();

        Assert.Equal((row, rowAbove), (flame.y, above.y));
    }

    [Fact]
    public void ABombBehindAClosedDoorDoesNotTick()
    {
        GameArea area = TestBoard.Area("12");
        foreach (int x in new[] { 0, 1 })
        {
            TestBoard.Put(area, new Position(x, 0), TSpecialBlock.TimeBomb, TBlockColor.Red).TimeBombCountDown = 3;
        }

        area.Playing.AddFlag(new Position(1, 0), GridFlag.RoundDoor);
        area.TimeBombs.ProcessTimeBombCountDown();
        Assert.Equal([2, 3], TestBoard.Pieces(area).Select(bomb => bomb.TimeBombCountDown));
    }

    private sealed class Story : SilentListener
    {
        public BoardGame? Game { get; set; }

        public List<(string What, int Time)> Events { get; } = [];

        public override void VirusInfected(Position from, Position to, TSpecialBlock kind, int duration) => Events.Add(("virus", Game!.Area.CurTime));

        public override void JetFired(Position bottle, IReadOnlyList<Position> targets, int duration) => Events.Add(("jet", Game!.Area.CurTime));
    }
}
