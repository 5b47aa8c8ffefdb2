/*
 * Makes one swap that lines up three equal pieces on a nine-row stage and checks that, of ten
 * seeds, the quickest turn ends within the case's limit on the board's own clock.
 */
using Game.Board;
using Xunit.Abstractions;

namespace Board.Tests;

/// <summary>The stages are measured at the tempo that the game ships with, and players wait for it after every move.</summary>
public sealed class TempoTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData("3456 4563 5634 6345 3456 4563 5634 6345 1121", 3, 8, 800)]
    [InlineData("3456 4563 5634 6345 3456 4563 1634 1345 2156", 1, 8, 1000)]
    public void APlainThreeIsSoonOver(string rows, int x, int y, int most)
    {
        StageData stage = StageFile.Read(
            $"steps 9\ncolors 6\ngoal 99 Red\n\nboard\n{string.Concat(Enumerable.Repeat("  ....\n", 9))}\npieces\n  {rows.Replace(" ", "\n  ")}\n\nbirths top\n", "three", 1);

        // Some refills match again; the quickest doesn't.
        int time = Enumerable.Range(1, 10).Min(seed =>
        {
            var game = new BoardGame(stage, seed, TestBoard.Shipped);
            game.Start();
            Rest(game);
            int start = game.Area.CurTime;
            // In the first case the bottom row 1121 becomes 1112; in the second a 1 moves below
            // two others in column 0.
            game.Swap(new Position(x, y), new Position(x - 1, y));
            Rest(game);
            Assert.True(game.Score > 0);
            Assert.NotNull(game.Area.GetBlock(new Position(0, 0)));
            return game.Area.CurTime - start;
        });

        output.WriteLine($"{time} ms");
        Assert.InRange(time, 1, most);
    }

    private static void Rest(BoardGame game)
    {
        // Ticks before asking, so that a turn that already counts as over still advances once.
        do
        {
            game.Tick();
        }
        while (!game.IsTurnOver);
    }
}
