using Game.Board;
using Xunit.Abstractions;

namespace Board.Tests;

/// <summary>The stages are measured at the tempo that the game ships with, and players wait for it after every move.</summary>
public sealed class TempoTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData("3456\n4563\n5634\n1121", 3, 3, 2, 3, 800)]
    [InlineData("3456\n4563\n1634\n1345\n2156", 1, 4, 0, 4, 1000)]
    public void APlainThreeIsSoonOver(string picture, int x, int y, int toX, int toY, int most)
    {
        StageData stage = TestBoard.Stage(picture);
        (stage.CollectColors[0], stage.CollectCount[0]) = (TBlockColor.Red, 99);
        for (int column = 0; column < 4; column++)
        {
            stage.GridData[column, 0] |= GridFlag.Birth;
        }

        // Some refills match again; the quickest doesn't.
        int time = Enumerable.Range(1, 10).Min(seed =>
        {
            var game = new BoardGame(stage, seed, TestBoard.Shipped);
            game.Start();
            Rest(game);
            int start = game.Area.CurTime;
            game.Swap(new Position(x, y), new Position(toX, toY));
            Rest(game);
            Assert.True(game.Score > 0);
            return game.Area.CurTime - start;
        });

        output.WriteLine($"{time} ms");
        Assert.InRange(time, 1, most);
    }

    private static void Rest(BoardGame game)
    {
        do
        {
            game.Tick();
        }
        while (!game.IsTurnOver);
    }
}
