/*
 * Checks the script line "watch". One test plays the same stage, seed and move directly on a
 * BoardGame and through a scripted run, then compares the drawn boards; the other feeds lines that
 * must fail and checks the reason given.
 */
using BoardBot;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Game.Tests.BoardView;

public sealed class WatchTests : ScriptedGame
{
    [Fact]
    public void AWatchedBoardComesToTheRestThatTheRulesComeTo()
    {
        WatchOrder order = WatchOrder.Read("pairs/line-bomb", seed: 1, "3,4R");
        var game = new BoardGame(order.Stage, order.Seed, CapsConfig.Instance.BoardSettings);
        game.Start();
        Rest(game);
        Assert.True(game.Swap(order.Moves![0].From, order.Moves[0].To));
        Rest(game);

        // Run gives null when no line of the script failed, so the file surely stems from this
        // run.
        Assert.Null(Run(new ScriptedRunOptions { Script = "until rest\nboard after.txt", Watch = order }));
        Assert.Equal(BoardPicture.Draw(game.Area) + "\n", File.ReadAllText(Path.Combine(Folder, "after.txt")));
    }

    [Theory]
    [InlineData("board b.txt", "there is no board")]
    [InlineData("watch nowhere", "there is no stage nowhere")]
    [InlineData("watch help/match 3,4X", "\"3,4X\" is no move")]
    [InlineData("watch help/match 1,1R 0,0L", "0,0L leaves the board")]
    public void WhatCannotBeWatchedFailsItsLine(string line, string reason) =>
        Assert.StartsWith($"line 1: {line}: {reason}", Run(new ScriptedRunOptions { Script = line }));

    private static void Rest(BoardGame game)
    {
        // Ticks at least once, even if the turn already counts as over when it is called.
        do
        {
            game.Tick();
        }
        while (!game.IsTurnOver);
    }
}
