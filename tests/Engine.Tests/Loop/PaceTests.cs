using Engine.Loop;

namespace Engine.Tests.Loop;

public class PaceTests
{
    [Fact]
    public void TicksKeepUpWithTimeAtAnyDrawingRate()
    {
        foreach (int rate in (int[])[30, 60, 144])
        {
            var pace = new Pace(100, rate);
            int ticks = 0;
            for (int picture = 1; picture <= 10 * rate; picture++)
            {
                ticks += pace.TakeDueTicks(100 + (picture / (double)rate));
                Assert.InRange(pace.Blend, 0, 1);
            }

            Assert.InRange(ticks, 499, 500);
        }
    }

    [Fact]
    public void AfterALongPauseOnlyAFewAreCaughtUp()
    {
        var pace = new Pace(0);
        Assert.Equal(Pace.MostAtOnce, pace.TakeDueTicks(3600.01));
        Assert.Equal(0.5, pace.Blend, 0.01);
        Assert.Equal(1, pace.TakeDueTicks(3600.021));
    }

    [Fact]
    public void WherePicturesStaySlowNothingMovesMoreSlowly()
    {
        foreach (double seconds in (double[])[0.09, 0.2, 0.7])
        {
            var pace = new Pace(0);
            int ticks = Enumerable.Range(1, 20).Sum(picture => pace.TakeDueTicks(picture * seconds));
            Assert.InRange(ticks, (19 * seconds * 50) + Pace.MostAtOnce - 1, 20 * seconds * 50);
        }
    }

    [Fact]
    public void MotionIsEvenAlthoughTheProgramIsNot()
    {
        var pace = new Pace(0, 60);
        double last = 0;
        int ticks = 0;
        for (int picture = 1; picture <= 600; picture++)
        {
            double late = picture * 7 % 5 * 0.0007;
            ticks += pace.TakeDueTicks((picture / 60.0) + late);
            double shown = (ticks + pace.Blend) * 0.02;
            Assert.InRange(shown - last, (1 / 60.0) - 0.0005, (1 / 60.0) + 0.0005);
            last = shown;
        }

        Assert.Equal(10, last, 0.003);
    }
}
