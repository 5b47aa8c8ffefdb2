using Game.Board;

namespace Board.Tests;

public class FlyBombTests
{
    private static readonly Position Start = new(0, 0);

    /// <summary>What stands at 1,0 and what at 8,0; a flying bomb starts at 0,0 and takes the better, of equals the far one.</summary>
    [Theory]
    [InlineData(GridFlag.Stone, GridFlag.None, 1)]
    [InlineData(GridFlag.Stone, GridFlag.Stone, 8)]
    [InlineData(GridFlag.Chocolate, GridFlag.Stone, 1)]
    [InlineData(GridFlag.Chocolate, GridFlag.Flower | GridFlag.Jelly, 8)]
    public void TheBestTargetIsTaken(GridFlag near, GridFlag far, int column)
    {
        GameArea area = TestBoard.Area("123451234");
        area.Playing.AddFlag(new Position(1, 0), near);
        area.Playing.AddFlag(new Position(8, 0), far);

        Assert.Equal(new Position(column, 0), new FlyBombTargets(area).GetFlyBombTarget(Start));
    }

    /// <summary>From the best to the worst; the number is what a time bomb has left. With the last step nothing saves the stage from it.</summary>
    [Theory]
    [InlineData(TBlockColor.None, 20, "TimeBomb3 Key TimeBomb4 RandomBox Normal")]
    [InlineData(TBlockColor.TimeBomb, 20, "TimeBomb3 Key TimeBomb4 RandomBox Normal")]
    [InlineData(TBlockColor.None, 1, "Key TimeBomb3 RandomBox Normal")]
    [InlineData(TBlockColor.WenXiang, 20, "TimeBomb3 WenXiang TimeBomb4")]
    public void TheBetterPieceIsTaken(TBlockColor goal, int steps, string pieces)
    {
        string[] ranking = pieces.Split(' ');
        foreach ((string better, string worse) in ranking.Zip(ranking.Skip(1)))
        {
            StageData stage = TestBoard.Stage("123451234", steps);
            stage.CollectColors[0] = goal;
            stage.CollectCount[0] = goal == TBlockColor.None ? 0 : 9;
            GameArea area = TestBoard.Area(stage);
            Put(area, 1, better);
            Put(area, 8, worse);

            Assert.Equal((better, 1), (better, new FlyBombTargets(area).GetFlyBombTarget(Start).x));
        }

        static void Put(GameArea area, int x, string name)
        {
            TSpecialBlock special = Enum.Parse<TSpecialBlock>(name.TrimEnd('3', '4'));
            TBlockColor color = SepcialDropConfig.Of(special).hasColor ? TBlockColor.Red : TBlockColor.None;
            TestBoard.Put(area, new Position(x, 0), special, color).TimeBombCountDown = name[^1] - '0';
        }
    }

    [Fact]
    public void AmongEqualsTheOneThatNothingHappenedToIsTaken()
    {
        GameArea area = TestBoard.Area("123451234");
        for (int x = 6; x < 9; x++)
        {
            area.Playing.AddFlag(new Position(x, 0), GridFlag.Stone);
        }

        area.GridDatas[7, 0].noActionStep = 5;

        Assert.Equal(new Position(7, 0), new FlyBombTargets(area).GetFlyBombTarget(Start));
    }

    /// <summary>A shot can't move a nut, but what it stands on; on the lowest row another target is chosen.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void ANutIsHelpedDown(int nutRow, int targetRow)
    {
        StageData stage = TestBoard.Stage("1 2\n3 4");
        stage.CollectColors[0] = TBlockColor.Nut1;
        stage.CollectCount[0] = 1;
        stage.RefreshNutCount();
        GameArea area = TestBoard.Area(stage);
        TestBoard.Put(area, new Position(2, nutRow), TSpecialBlock.Nut, TBlockColor.None);
        area.Playing.AddFlag(new Position(2, targetRow), GridFlag.Jelly);
        area.Playing.AddFlag(new Position(2, nutRow), GridFlag.Jelly | GridFlag.Stone);

        Assert.Equal(new Position(2, targetRow), new FlyBombTargets(area).GetFlyBombTarget(Start));
    }

    [Fact]
    public void OneThatIsHitAgainBeforeItsTimeFliesOnce()
    {
        int launched = 0;
        IBoardListener count = AnyListener.That((what, _) => launched += what == nameof(IBoardListener.FlyBombLaunched) ? 1 : 0);
        GameArea area = TestBoard.Area(TestBoard.Stage("123451234"), count);
        TestBoard.Put(area, Start, TSpecialBlock.FlyBomb, TBlockColor.Red);
        foreach (int delay in (int[])[1000, 0])
        {
            area.Eating.EatBlock(Start, EatLook.Quiet, delay, onlyChangeGridOnce: false, eatSpecial: true);
        }

        Assert.Equal(1, launched);
    }

    [Fact]
    public void ItCountsForItsOwnGoalWhenItLands()
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345\n23453");
        stage.CollectColors[0] = TBlockColor.FlyBomb;
        stage.CollectCount[0] = 9;
        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        TestBoard.Put(game.Area, new Position(0, 3), TSpecialBlock.FlyBomb, TBlockColor.Cyan);
        TestBoard.Put(game.Area, new Position(1, 3), TSpecialBlock.FlyBomb, TBlockColor.Cyan);

        Assert.True(game.Swap(new Position(0, 3), new Position(1, 3)));
        TestPlay.Settle(game);

        Assert.Equal(3, game.Area.Playing.CollectCount[0]);
    }
}
