/*
 * Tests the items that a player brings into a stage: which sources are tried, in what order, which
 * are refused, and what the applied ones put on the board. Open builds a small stage under a given
 * number, and the tests read the results straight from the new game without starting it.
 */
using Game.Board;

namespace Board.Tests;

public class PreGameItemTests
{
    private const PreGameItem Rainbow = PreGameItem.AddEatColor;
    private const PreGameItem Steps = PreGameItem.PlusStep;

    /// <summary>The player has always chosen steps, a rainbow and the bombs. A refused item is marked "!".</summary>
    [Theory]
    [InlineData(8, false, Rainbow, Steps, true, "Free Subscription TimedRainbow Chosen Chosen Chosen", 3)]
    [InlineData(9, false, null, null, false, "Chosen Chosen!", 0)]
    [InlineData(409, false, Rainbow, Steps, true, "Free!", 0)]
    [InlineData(95, false, Steps, Steps, true, "Free Subscription! TimedRainbow! Chosen Chosen!", 0)]
    [InlineData(8, true, Rainbow, Steps, true, "Free Subscription! TimedRainbow! Chosen Chosen Chosen", 2)]
    [InlineData(8, true, null, null, false, "Chosen Chosen Chosen", 1)]
    public void AGiftThatIsRefusedStaysOutAloneAndAChoiceEndsTheRow(
        int stageNumber, bool hasLesson, PreGameItem? free, PreGameItem? reward, bool timed, string uses, int rainbows)
    {
        BoardGame game = Open(stageNumber, new PlayerValues
        {
            FreeStartStageItem = free,
            RewardStageItem = reward,
            HasTimedRainbow = timed,
            HasLesson = hasLesson,
            PreGameItems = [Steps, Rainbow, PreGameItem.AddBomb],
        });

        // The order counts, and so does what is missing: in the second case the rainbow is refused
        // and the bombs behind it aren't even tried.
        Assert.Equal(uses, string.Join(' ', game.PreGameUses.Select(use => $"{use.Source}{(use.Result == PreGameResult.Refused ? "!" : "")}")));
        Assert.Equal(rainbows, TestBoard.Pieces(game.Area).Count(piece => piece.special == TSpecialBlock.Rainbow));
        // Each applied use of steps adds 3 to the 20 of the stage. The first case has two, from
        // the subscription and the player's choice, which makes 26.
        Assert.Equal(20 + 3 * game.PreGameUses.Count(use => use is { Item: Steps, Result: PreGameResult.Applied }), game.StepsLeft);
    }

    [Fact]
    public void AUseTellsWhereItsSpecialsStand()
    {
        BoardGame game = Open(1, new PlayerValues { PreGameItems = [PreGameItem.AddBomb] });

        Assert.Equal(
            [TSpecialBlock.Bomb, TSpecialBlock.XBomb],
            Assert.Single(game.PreGameUses).Cells.Select(cell => game.Area.GetBlock(cell)!.special));
    }

    private static BoardGame Open(int stageNumber, PlayerValues player)
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345");
        // Has to be set before the game is made, because the constructor already uses the items
        // and the number decides which are refused.
        stage.LoadedStageNum = stageNumber;
        return new BoardGame(stage, 1, TestBoard.Settings, player);
    }
}
