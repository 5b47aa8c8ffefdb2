/*
 * Checks the evaluation of moves on small fixed boards: the swap that would have saved a lost
 * game, the forecast of a turn's end, the worth of a board and the choice of a new seed.
 * Evaluating tries moves out, so several tests compare the hash before and after; AICalc is the
 * one expected to change the game, by a Reseed input. SwapUnderBirthsOfBombs hands both AICalc
 * tests a game in the middle of a turn, with the swap made and the new pieces still to come.
 */
using Foundation;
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
        // While the game is not lost there is no missed swap to report, hence null.
        Assert.Null(MoveEvaluation.AICheckFUUU(game));

        Assert.True(game.Swap(new Position(2, 0), new Position(3, 0)));
        TestPlay.Settle(game);
        Assert.Equal(TGameFailReason.StepLimit, game.FailReason);
        ulong lost = game.Hash();

        // The bottom row reads 11314: moving the 1 at x 3 to x 2 makes 111, the three purples
        // asked for. The match at the top left this row alone.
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

        // Asked straight after the swap, before a tick, so the forecast has to work through the
        // falls and births that Settle then really plays, and must come to the same new pieces.
        int foreseen = MoveEvaluation.AITest(game);
        TestPlay.Settle(game);

        Assert.Equal(foreseen, MoveEvaluation.CalcAICode(game.Area));
    }

    /// <summary>The two pieces at the top left of a board without a match.</summary>
    [Theory]
    [InlineData(TSpecialBlock.Bomb, TSpecialBlock.Normal, 0)]
    [InlineData(TSpecialBlock.Bomb, TSpecialBlock.TimeBomb, 0)]
    [InlineData(TSpecialBlock.Bomb, TSpecialBlock.Bee, 0)]
    [InlineData(TSpecialBlock.Bomb, TSpecialBlock.Virus, 0)]
    [InlineData(TSpecialBlock.Rainbow, TSpecialBlock.Normal, 100)]
    [InlineData(TSpecialBlock.Bomb, TSpecialBlock.XBomb, 200)]
    public void ABoardIsWorthItsBestPair(TSpecialBlock first, TSpecialBlock second, int score)
    {
        GameArea area = TestBoard.Area(TestBoard.Endless(TestBoard.Stage("123\n456")));
        TestBoard.Put(area, new Position(0, 0), first, TBlockColor.Purple);
        TestBoard.Put(area, new Position(1, 0), second, TBlockColor.Green);

        Assert.Equal(score, new MoveEstimate(area).EstimateAIScore());
    }

    /// <summary>The one swap takes the three purples, two of them on jelly. The first goal is met, so the second counts.</summary>
    [Theory]
    [InlineData(TBlockColor.Jelly, 2, 999)]
    [InlineData(TBlockColor.Jelly, 3, 0)]
    [InlineData(TBlockColor.Purple, 2, 999)]
    [InlineData(TBlockColor.Green, 2, 0)]
    public void ASwapThatMeetsTheFirstOpenGoalIsWorthMost(TBlockColor goal, int missing, int score)
    {
        // Swapping x 2 and x 3 makes 111, which gives two jelly and three purple. Playing already
        // has 5 of the missing + 5, so Jelly with 2 missing is met (999) and with 3 missing is not
        // (0).
        StageData stage = TestBoard.Stage("1121");
        stage.AddFlag(new Position(0, 0), GridFlag.Jelly);
        stage.AddFlag(new Position(1, 0), GridFlag.JellyDouble);
        new[] { TBlockColor.Red, goal, TBlockColor.Cyan }.CopyTo(stage.CollectColors, 0);
        new[] { 1, missing + 5, 9 }.CopyTo(stage.CollectCount, 0);
        GameArea area = TestBoard.Area(stage);
        new[] { 1, 5 }.CopyTo(area.Playing.CollectCount, 0);
        ulong before = area.Hash();

        Assert.Equal(score, new MoveEstimate(area).EstimateAIScore());
        // The swap was only tried out: the hash stands, and the goal under test and Cyan are both
        // still open.
        Assert.Equal((before, 2), (area.Hash(), area.Goals.GetUnFinishedCollectColorCount()));
    }

    [Fact]
    public void ASeedIsChosenThatLeavesTwoSpecialsTogetherAndTheGameStillReplays()
    {
        BoardGame game = SwapUnderBirthsOfBombs();
        // This copy stays as the game without the new seed. A copy of it then takes the Reseed
        // input, which alone must be enough to reach the same end as the searched game.
        BoardGame untouched = game.Copy();

        MoveEvaluation.AICalc(game, new ScriptedClock());
        Assert.Equal(BoardAct.Reseed, game.Inputs[^1].Act);
        BoardGame replay = untouched.Copy();
        replay.Do(game.Inputs[^1]);
        Array.ForEach([game, untouched, replay], TestPlay.Settle);

        // 200 is the worth of two specials side by side, as for Bomb and XBomb in the pairs above.
        // Without the new seed the bomb gets no partner and the board is worth 0.
        Assert.Equal((0, 200), (new MoveEstimate(untouched.Area).EstimateAIScore(), new MoveEstimate(game.Area).EstimateAIScore()));
        Assert.Equal(game.Hash(), replay.Hash());
    }

    [Fact]
    public void ASearchThatRunsOutOfTimeBeforeItFindsAnythingLeavesTheGameAlone()
    {
        BoardGame game = SwapUnderBirthsOfBombs();
        ulong before = game.Hash();

        MoveEvaluation.AICalc(game, new SlowClock());

        Assert.Equal(before, game.Hash());
    }

    /// <summary>A bomb stands under the match. A second is born above it only if the new pieces make a green match.</summary>
    private static BoardGame SwapUnderBirthsOfBombs()
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345\n23453");
        for (int x = 0; x < 5; x++)
        {
            stage.ExtendBirths[x] = [TSpecialBlock.Normal, TSpecialBlock.Bomb];
        }

        stage.ColorCount = 3;
        stage.SpecialDrops[TSpecialBlock.Bomb] = new SpecialEditorDropConfig
        {
            minCount = 2,
            relation = { [TBlockColor.Green] = new RelationConfig(2, 0) },
        };
        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        // Put only after the first settling, and in Blue like the 3 it replaces, so the colours of
        // the picture stay as they were for the swap.
        TestBoard.Put(game.Area, new Position(0, 1), TSpecialBlock.Bomb, TBlockColor.Blue);
        Assert.True(game.Swap(new Position(2, 0), new Position(3, 0)));
        return game;
    }

    /// <summary>A second passes between two looks at it.</summary>
    private sealed class SlowClock : Clock
    {
        private int _looks;

        /// <summary>
        /// The looks give 0, 1, 2 and so on, so looking at the clock uses up the time, whatever the
        /// speed of the machine.
        /// </summary>
        public override double RealTime => _looks++;

        protected override DateTime UtcBase => default;

        protected override DateTime LocalBase => default;
    }
}
