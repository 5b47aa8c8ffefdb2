using Engine.Sound;

namespace Engine.Tests.Sound;

public class SoftCeilingTests
{
    [Fact]
    public void WhatFallsTogetherNeverClipsAndWhatIsSoftStaysAsItIs()
    {
        float[] mix = [0.6f, -0.6f, 0.8f, 1.2f, -4, 30];
        SoftCeiling.Bend(mix);

        Assert.Equal([0.6f, -0.6f], mix[..2]);
        Assert.True(mix[2] < mix[3] && mix[3] < mix[5], "what is louder stays louder");
        Assert.All(mix, static sample => Assert.InRange(sample, -0.95f, 0.95f));
    }
}
