namespace Game.Tests.App;

public sealed class TimerTests : TestGame
{
    [Fact]
    public void OneDueActionRunsAFrameInTheOrderInWhichTheyWereAdded()
    {
        var ran = new List<string>();
        Timer.AddDelayFunc(0, () => ran.Add("at once"));
        Timer.AddDelayFunc(0.1, () => ran.Add("a"));
        Timer.AddDelayFunc(0.1, () => ran.Add("b"));
        Timer.AddDelayFunc(() => ran.Contains("a"), () => ran.Add("when a has run"));

        Assert.Equal(["at once"], ran);
        Frames(5);
        Assert.Equal(["at once"], ran);
        Frames(1);
        Assert.Equal(["at once", "a"], ran);
        Frames(2);
        Assert.Equal(["at once", "a", "b", "when a has run"], ran);
    }

    [Fact]
    public void WhatThrowsIsGoneAndHoldsUpNobody()
    {
        int calls = 0;
        bool ran = false;
        Timer.AddDelayFunc(() => throw new InvalidOperationException($"condition {++calls}"), () => { });
        Timer.AddDelayFunc(0.01, () => throw new InvalidOperationException($"action {++calls}"));
        Timer.AddDelayFunc(0.01, () => ran = true);

        Frames(5);

        Assert.True(ran);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void OnlyWhatBelongsToAStageEndsWithIt()
    {
        var stage = new object();
        var ran = new List<string>();
        Timer.AddDelayFunc(0.04, () => ran.Add("board"), stage);
        Timer.AddDelayFunc(0.04, () => ran.Add("reward"));
        Timer.AddDelayFunc(() => true, () => Timer.DropDelayFuncs(stage));

        Frames(10);

        Assert.Equal(["reward"], ran);
    }

    [Fact]
    public void TheClockIsExactAfterDays()
    {
        const int TwoDays = 2 * 24 * 3600 * 50;
        var stopwatch = new Timer();
        Assert.Equal(0.2, Timer.GetSysTimeSinceStartUp());
        stopwatch.Play();

        Frames(TwoDays);

        Assert.Equal(2 * 24 * 3600, Timer.GetSysTimeSinceStartUp());
        Assert.Equal(2 * 24 * 3600 * 1000, stopwatch.GetTime());
    }

    private static void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Timer.Update();
        }
    }
}
