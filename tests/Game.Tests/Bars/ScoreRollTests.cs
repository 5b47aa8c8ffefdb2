/*
 * Checks how a rolling score counts up to its target, awards stars and fills its bar. Add sets the
 * goal, and Tick advances the roll until it returns false.
 */
using Game.IngameUi;

namespace Game.Tests.Bars;

public sealed class ScoreRollTests
{
    [Theory]
    [InlineData(60, 0)]
    [InlineData(999, 0)]
    [InlineData(1000, 1)]
    [InlineData(1010, 2)]
    [InlineData(2_000_000, 3)]
    public void ItEndsOnTheTrueScoreWithEveryStarThatIsReached(int score, int stars)
    {
        var roll = new ScoreRoll([1000, 1010, 5000]);
        roll.Add(score);
        var written = new List<int> { 0 };
        for (int tick = 0; tick < 200 && roll.Tick(); tick++)
        {
            written.Add(roll.Written);
        }

        Assert.Equal((score, score, stars), (roll.Current, roll.Written, roll.Stars));
        // Redrawn values must differ by at least 50, except for the last step, which the slice
        // leaves out. Were 0, 50 and 60 written, just 0 to 50 would be compared.
        int[] redrawn = [.. written.Distinct()];
        Assert.All(redrawn.Zip(redrawn[1..^1]), pair => Assert.True(pair.Second - pair.First >= 50));
    }

    [Fact]
    public void MarksKeepApartAndTheBarReachesEachWithItsScore()
    {
        var roll = new ScoreRoll([400, 980, 1000]);
        roll.Add(980);
        while (roll.Tick())
        {
            // The bar must pass the second mark in the same tick that brings the second star.
            Assert.Equal(roll.Stars == 2, roll.Part >= roll.MarkOf(1));
        }

        // By score the second mark would sit at 980 / 1000 = 0.98, but it is moved to 0.8 to stay
        // clear of the last one.
        Assert.Equal((0.4f, 0.8f, 1f), (roll.MarkOf(0), roll.MarkOf(1), roll.MarkOf(2)));
    }

    [Fact]
    public void AStageWithoutThresholdsHasNoStars()
    {
        var roll = new ScoreRoll([0, 0, 0]);
        roll.Add(500);
        roll.Tick();
        Assert.Equal((0, 0f), (roll.Stars, roll.Part));
    }
}
