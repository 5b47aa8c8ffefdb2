using Game.Board;

namespace Board.Tests;

public class MoveEvaluationTests
{
    /// <summary>The last step went to the top, while three purples for the goal lay one swap away at the bottom.</summary>
    [Fact]
    public void AGameLostByOneStepIsKnown()
    {
        StageData stage = TestBoard.Stage("55254\n34322\n42435\n11314", stepLimit: 1);
        stage.CollectColors[0] = TBlockColor.Purple;
        stage.CollectCount[0] = 3;
        BoardGame game = TestPlay.Begin(stage);
        Assert.Null(MoveEvaluation.AICheckFUUU(game));

        Assert.True(game.Swap(new Position(2, 0), new Position(3, 0)));
        TestPlay.Settle(game);
        Assert.Equal(TGameFailReason.StepLimit, game.FailReason);
        ulong lost = game.Hash();

        Assert.Equal((new Position(2, 3), new Position(3, 3)), MoveEvaluation.AICheckFUUU(game));
        Assert.Equal(lost, game.Hash());
    }

    [Fact]
    public void TheEndOfATurnIsForeseen()
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345\n23453");
        for (int x = 0; x < 5; x++)
        {
            stage.ExtendBirths[x] = [TSpecialBlock.Normal];
        }

        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        Assert.True(game.Swap(new Position(2, 0), new Position(3, 0)));

        int foreseen = MoveEvaluation.AITest(game);
        TestPlay.Settle(game);

        Assert.Equal(foreseen, MoveEvaluation.CalcAICode(game.Area));
    }
}
