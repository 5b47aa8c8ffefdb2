/*
 * Checks LookAhead from both ends: the lines it finds are played out to a win or a loss, and a
 * line is refused when it no longer fits. Start gives every game seed 1, so a line found on one
 * start can be tried on another start of the same stage. TickUntil supplies the time between
 * moves, since a line holds swaps alone.
 */
using BoardBot;
using Game.Board;

namespace Board.Tests;

public class LookAheadTests
{
    [Theory]
    [MemberData(nameof(MechanicsTests.Names), MemberType = typeof(MechanicsTests))]
    public void ItsLinesWinAndLoseEveryMechanic(string name)
    {
        foreach (bool toWin in new[] { true, false })
        {
            BoardGame game = Start(MechanicsTests.Load(name));
            ulong before = game.Hash();
            Move[]? line = new LookAhead(toWin).FindLine(game);
            Assert.True(line is not null, $"no line to {(toWin ? "win" : "lose")}");
            // The line is played on the very game that was searched, so the search must leave it
            // as it was.
            Assert.Equal(before, game.Hash());

            foreach (Move move in line)
            {
                TickUntil(game, () => game.IsTurnOver && game.IsMoveAble && Bot.Suggest(game) is not null);
                Assert.True(game.Swap(move.From, move.To));
            }

            TickUntil(game, () => game.IsOver);
            Assert.Equal(toWin, game.IsWon);
        }
    }

    [Fact]
    public void ItSaysWhenThereIsNoWayOrALineNoLongerHolds()
    {
        StageData stage = MechanicsTests.Load("jelly");
        var lookAhead = new LookAhead(toWin: true);
        Move[] line = lookAhead.FindLine(Start(stage))!;
        Assert.True(lookAhead.Holds(Start(stage), line));
        Assert.False(lookAhead.Holds(Start(stage), line[1..]));

        stage.StepLimit = 1;
        Assert.Null(lookAhead.FindLine(Start(stage)));
    }

    private static BoardGame Start(StageData stage)
    {
        var game = new BoardGame(stage, seed: 1, TestBoard.Settings);
        game.Start();
        return game;
    }

    private static void TickUntil(BoardGame game, Func<bool> condition)
    {
        // A condition that never comes true ends in a failure at 50,000 ticks, not in a hang.
        while (!condition())
        {
            Assert.True(game.Ticks < 50_000, $"stuck in {game.Flow}");
            game.Tick();
        }
    }
}
