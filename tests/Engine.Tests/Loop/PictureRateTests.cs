using Engine.Loop;

namespace Engine.Tests.Loop;

/// <summary>A monitor that shows a picture at even steps, and a program that sleeps whole milliseconds between its looks.</summary>
public sealed class PictureRateTests
{
    private const double Begin = 1000;

    [Theory]
    [InlineData(60, true, 60)]
    [InlineData(75, true, 75)]
    [InlineData(100, true, 50)]
    [InlineData(144, true, 72)]
    [InlineData(165, true, 55)]
    [InlineData(240, true, 60)]
    [InlineData(60, false, 15)]
    [InlineData(144, false, 16)]
    public void AtRestEachPictureStaysEquallyLongAndEnoughAreLeft(int ofMonitor, bool hasFocus, int painted)
    {
        List<int> shown = Watch(new PictureRate(ofMonitor), ofMonitor, Begin, seconds: 2, hasFocus);

        Assert.Equal(2 * painted, shown.Count, 1.0);
        Assert.Single(shown.Zip(shown.Skip(1), (one, next) => next - one).Distinct());
    }

    [Fact]
    public void WhatMovesIsPaintedAtOnceAndBringsAllPicturesBackForAWhile()
    {
        var rate = new PictureRate(60);
        Watch(rate, 60, Begin, seconds: 1, hasFocus: false);
        Assert.True(rate.SecondsLeft(Begin + 1, touched: false, moves: false, hasFocus: false) > 0);

        Assert.Equal(0, rate.SecondsLeft(Begin + 1, touched: false, moves: true, hasFocus: false));

        Assert.Equal(60, Watch(rate, 60, Begin + 1, seconds: 1, hasFocus: false).Count, 1.0);
        Assert.Equal(15, Watch(rate, 60, Begin + 5, seconds: 1, hasFocus: false).Count, 1.0);
    }

    [Fact]
    public void AfterTenMinutesWithoutAHandFewPicturesAreLeftUntilItIsBack()
    {
        var rate = new PictureRate(60);
        int Painted(double after, bool moves = true, bool hasFocus = true) => Watch(rate, 60, Begin + after, seconds: 1, hasFocus, moves).Count;

        Assert.Equal(60, Painted(0), 1.0);
        Assert.Equal(60, Painted(590, moves: false), 1.0);
        Assert.Equal(15, Painted(601), 1.0);

        Assert.Equal(0, rate.SecondsLeft(Begin + 602, touched: true, moves: false, hasFocus: true));
        Assert.Equal(60, Painted(1190), 1.0);
        Assert.Equal(15, Painted(1203), 1.0);

        // On to another window, and back from it.
        Assert.Equal(60, Painted(1204, hasFocus: false), 1.0);
        Assert.Equal(15, Painted(1805, hasFocus: false), 1.0);
        Assert.Equal(60, Painted(1806), 1.0);
    }

    /// <returns>Which of the monitor's pictures were new.</returns>
    private static List<int> Watch(PictureRate rate, int ofMonitor, double begin, double seconds, bool hasFocus, bool moves = false)
    {
        List<int> shown = [];
        double now = begin;
        while (now < begin + seconds)
        {
            double left = rate.SecondsLeft(now, touched: false, moves, hasFocus);
            if (left > 0)
            {
                now += Math.Ceiling(Math.Min(left, 0.8 / ofMonitor) * 1000) / 1000;
                continue;
            }

            int picture = (int)Math.Floor((now - begin) * ofMonitor + 0.001) + 1;
            now = begin + (picture / (double)ofMonitor);
            rate.Painted(now);
            shown.Add(picture);
        }

        return shown;
    }
}
