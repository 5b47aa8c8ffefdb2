/*
 * Tests what happens when a board offers no move: it is dealt anew, it may be dealt into a line,
 * or the stage is lost. The boards are chosen so small or so regular that the outcome doesn't hang
 * on chance.
 */
using Game.Board;

namespace Board.Tests;

public class ReshuffleTests
{
    [Fact]
    public void ABoardWithoutAMoveIsDealtAnew()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("12345\n34512\n51234\n23451"));
        LogicBlock bomb = TestBoard.Put(game.Area, new Position(0, 0), TSpecialBlock.TimeBomb, TBlockColor.Cyan);
        bomb.TimeBombCountDown = 9;
        TestBoard.Put(game.Area, new Position(4, 3), TSpecialBlock.XBomb, TBlockColor.Cyan);
        // Checked after both specials are in place, so it also shows that neither of them brings a
        // move.
        Assert.False(game.Area.Hints.Help());

        TestPlay.Settle(game);

        Assert.True(game.Area.Hints.Help());
        Assert.Equal(new Position(0, 0), bomb.Cell);
        Assert.True(game.Area.Counters.HasAny(TSpecialBlock.XBomb));
        Assert.Equal(20, game.StepsLeft);
        Assert.True(game.Area.Counters.Recount());
    }

    /// <summary>Four of a colour in one row can only lie in a line.</summary>
    [Fact]
    public void ALineThatCanNotBeAvoidedIsEatenWhenPlayGoesOn()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("1121"));
        TestBoard.Put(game.Area, new Position(2, 0), TSpecialBlock.Normal, TBlockColor.Purple);

        Assert.True(game.Reshuffle());
        // The deal itself scores nothing; the line goes in later ticks. A lost game fails inside
        // the loop.
        while (game.Score == 0)
        {
            Assert.False(game.IsOver);
            game.Tick();
        }

        Assert.Equal(TGameFlow.EGameState_Playing, game.Flow);
    }

    [Fact]
    public void ABoardThatOffersNoMoveInAnyOrderIsLost()
    {
        // With two cells each way, no order of four pieces makes three in a row.
        BoardGame game = TestPlay.Begin(TestBoard.Stage("12\n34"));

        TestPlay.Settle(game);

        Assert.Equal((true, TGameFailReason.CanNotRestore), (game.IsOver, game.FailReason));
        Assert.False(game.Continue(5));
    }
}
