using BoardBot;
using Game.Board;

namespace Board.Tests;

/// <summary>A small share of the long soak run, at the tempo of the game.</summary>
public class ProofGameTests
{
    private const int Games = 150;

    [Fact]
    public void MadeUpStagesAreSoundInEveryRespect()
    {
        BoardSettings settings = TestBoard.Shipped;
        string[] faults = [.. ParallelEnumerable.Range(1, Games)
            .Select(seed => (Seed: seed, Fault: ProofGame.Play(seed, settings)))
            .Where(game => game.Fault is not null)
            .Select(game => $"seed {game.Seed}: {game.Fault}")];

        Assert.Empty(faults);
    }
}
