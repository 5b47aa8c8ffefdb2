using Game.Board;

namespace Board.Tests;

public class AllocationTests
{
    /// <summary>A thousand boards are looked at at once by a bot, so a board at rest must cost no memory.</summary>
    [Theory]
    [MemberData(nameof(MechanicsTests.Names), MemberType = typeof(MechanicsTests))]
    public void ATickAtRestAllocatesNothing(string name)
    {
        BoardGame game = TestPlay.Begin(MechanicsTests.Load(name));
        TestPlay.Settle(game);
        Tick(game, 600);

        Assert.Equal(0, Garbage.Of(() => Tick(game, 600)));
    }

    [Fact]
    public void NeitherDoesABoardThatWaitsForItsStartOrHasEnded()
    {
        var game = new BoardGame(MechanicsTests.Load("colors"), 1, TestBoard.Settings);
        Tick(game, 300);
        Assert.Equal(0, Garbage.Of(() => Tick(game, 300)));

        game.Quit();
        Tick(game, 300);
        Assert.Equal(0, Garbage.Of(() => Tick(game, 300)));
    }

    private static void Tick(BoardGame game, int count)
    {
        for (int i = 0; i < count; i++)
        {
            game.Tick();
        }
    }
}
