using Game.Board;

namespace Board.Tests;

public class ScoreTests
{
    /// <summary>Three purple pieces go. A pet adds a tenth for each of its levels to what its own colour brings.</summary>
    [Theory]
    [InlineData(TBlockColor.Purple, 1, 1.1)]
    [InlineData(TBlockColor.Purple, 5, 1.5)]
    [InlineData(TBlockColor.Green, 5, 1)]
    public void APetRaisesWhatItsColourBrings(TBlockColor color, int level, double factor) =>
        Assert.Equal(factor, Play(new PlayerValues { PetLevels = new Dictionary<TBlockColor, int> { [color] = level } }) / (double)Play(new PlayerValues()), 3);

    private static int Play(PlayerValues player)
    {
        var game = new BoardGame(TestBoard.Endless(TestBoard.Stage("11214\n34532\n52345")), 1, TestBoard.Settings, player);
        game.Start();
        TestPlay.Settle(game);
        Assert.True(game.Swap(new Position(2, 0), new Position(3, 0)));
        TestPlay.Settle(game);
        return game.Score;
    }
}
