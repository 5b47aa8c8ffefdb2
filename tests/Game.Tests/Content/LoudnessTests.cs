/*
 * Measures the built sound files through Loudness with the Laptop limit and checks which are
 * softer than others.
 */
using Sound;

namespace Game.Tests.Content;

public class LoudnessTests
{
    /// <summary>Below this a laptop gives nothing back.</summary>
    private const double Laptop = 250;

    [Fact]
    public void WhatIsHeardMostIsSoftestAndTheGreatestBlastIsLoudestAlsoOnALaptop()
    {
        string[] rising = ["Drop", "Eat", "LineBomb", "BlockBomb", "BigBomb"];

        // OrderBy is stable, so sounds of equal loudness keep their places and pass; the test
        // fails when a later sound is softer than an earlier one.
        Assert.Equal(rising, rising.OrderBy(HeardOnALaptop));
        Assert.True(HeardOnALaptop("Combo1") < HeardOnALaptop("Combo8"), "a chain grows");
        Assert.True(HeardOnALaptop("Combo8") < HeardOnALaptop("WheelGreatPrize"), "a chime is less than the greatest prize");
        Assert.True(HeardOnALaptop("Button") < HeardOnALaptop("Eat"), "a button is less than a match");
    }

    private static double HeardOnALaptop(string sound) =>
        Loudness.Of(WavFile.Read(Path.Combine(BuiltContent.Sound, $"{sound}.wav")), whole: false, Laptop);
}
