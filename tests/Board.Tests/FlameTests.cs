using Game.Board;

namespace Board.Tests;

public class FlameTests
{
    /// <summary>Both flames stand on their torches when a line hits them: the board burns twice, and only the nut stays.</summary>
    [Fact]
    public void FlamesOnTheirTorchesBurnTheBoardOneAfterTheOther()
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345\n23453");
        stage.GridData[0, 0] |= GridFlag.Torch;
        stage.GridData[4, 0] |= GridFlag.Torch;
        stage.GridData[2, 2] = GridFlag.NotGenerateCap | GridFlag.Stone3;
        stage.ColorArray.Remove(22);
        var burns = new Burns();
        BoardGame game = TestPlay.Begin(stage, burns);
        TestPlay.Settle(game);
        TestBoard.Put(game.Area, new Position(0, 0), TSpecialBlock.Flame, TBlockColor.None);
        TestBoard.Put(game.Area, new Position(4, 0), TSpecialBlock.Flame, TBlockColor.None);
        TestBoard.Put(game.Area, new Position(2, 0), TSpecialBlock.EatLineDir1, TBlockColor.Cyan);
        TestBoard.Put(game.Area, new Position(2, 3), TSpecialBlock.Nut, TBlockColor.None);

        Assert.True(game.Hammer(new Position(2, 0)));
        while (!game.IsOver)
        {
            game.Tick();
        }

        Assert.Equal([new Position(0, 0), new Position(4, 0)], burns.From);
        Assert.Equal(GridFlag.Stone, game.Area.Playing.GridData[2, 2] & GridFlag.AnyStone);
        Assert.Equal(TSpecialBlock.Nut, Assert.Single(TestBoard.Pieces(game.Area)).special);
    }

    /// <summary>The door shuts at the end of the very turn in which the flame was hit, and opens a step later.</summary>
    [Fact]
    public void AFlameBehindItsDoorRisesWhenThatOpens()
    {
        StageData stage = TestBoard.Stage("11214\n24532\n32245\n23453");
        stage.GridData[4, 3] |= GridFlag.RoundDoor;
        stage.RoundDoors.Add(34, [1, 1, 1]);
        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        LogicBlock flame = TestBoard.Put(game.Area, new Position(4, 3), TSpecialBlock.Flame, TBlockColor.None);

        Assert.True(game.Swap(new Position(2, 0), new Position(3, 0)));
        game.Area.Eating.EatBlock(flame.Cell, EatLook.None, 0, onlyChangeGridOnce: false, eatSpecial: true);
        TestPlay.Settle(game);
        Assert.Equal((false, 3), (game.Area.GridDatas[4, 3].doorOpen, flame.Cell.y));

        Assert.True(game.Swap(new Position(0, 1), new Position(0, 2)));
        TestPlay.Settle(game);
        Assert.Equal((true, 2), (game.Area.GridDatas[4, 3].doorOpen, flame.Cell.y));
    }

    private sealed class Burns : SilentListener
    {
        public List<Position> From { get; } = [];

        public override void EffectStarted(TSpecialEffect effect, Position cell, TBlockColor color, int duration)
        {
            if (effect == TSpecialEffect.EEatAllByFlame)
            {
                From.Add(cell);
            }
        }
    }
}
