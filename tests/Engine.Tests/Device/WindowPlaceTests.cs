/*
 * Checks where a window is placed: when a stored place is still usable, how it moves to another
 * monitor, and where a new one opens.
 */
using Engine.Device;

namespace Engine.Tests.Device;

public sealed class WindowPlaceTests
{
    /// <summary>
    /// Covers x from 1920 to 3200 and y from 0 to 1024, so a window at 1800 shows 380 of its 500
    /// units and fits, while one at 1600 shows 180 and doesn't.
    /// </summary>
    private static readonly WindowPlace Right = new(1920, 0, 1280, 1024);

    [Theory]
    [InlineData(2000, 20, 500, 900, true)]
    [InlineData(1800, 20, 500, 900, true)]
    [InlineData(1600, 20, 500, 900, false)]
    [InlineData(3100, 20, 500, 900, false)]
    [InlineData(2000, -30, 500, 900, false)]
    [InlineData(2000, 1030, 500, 900, false)]
    [InlineData(2000, 20, 500, 1300, false)]
    public void AWindowComesBackWhereItsUpperEdgeCanBeTaken(int x, int y, int width, int height, bool fits) =>
        Assert.Equal(fits, new WindowPlace(x, y, width, height).FitsOn(Right));

    /// <summary>
    /// On 1920 by 1080 the height is 85 percent, 918, and the width five thirds of it; on 1024 by
    /// 768 that would be too wide, so the width is held to 870.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, true, "195 81 1530 918")]
    [InlineData(1366, 768, true, "139 58 1088 652")]
    [InlineData(1024, 768, true, "77 123 870 522")]
    [InlineData(1080, 1920, true, "81 144 917 1632")]
    [InlineData(1920, 1080, false, "702 81 516 918")]
    public void ANewWindowIsWideUnlessTheMonitorIsUprightAndLeavesRoomForBars(int width, int height, bool wide, string place) =>
        Assert.Equal(place, $"{WindowPlace.New(new WindowPlace(0, 0, width, height), wide)}");

    /// <summary>
    /// A height of 900 shrinks to 870, 85 percent of 1024, and takes the width from 500 to 483; 600
    /// by 400 is only centred.
    /// </summary>
    [Theory]
    [InlineData("-700 20 500 900 Maximised", "2318 77 483 870 Maximised")]
    [InlineData("-700 20 600 400", "2260 312 600 400")]
    public void OnAnotherMonitorAWindowKeepsItsShapeAndIfItCanItsSize(string there, string here) =>
        Assert.Equal(here, $"{WindowPlace.Parse(there)!.Value.MovedTo(Right)}");

    [Fact]
    public void ItIsReadAsItWasWritten()
    {
        var place = new WindowPlace(-700, 20, 500, 900, Maximised: true);
        Assert.Equal(place, WindowPlace.Parse(place.ToString()));
        Assert.Null(WindowPlace.Parse(""));
        Assert.Null(WindowPlace.Parse("1 2 0 5"));
        Assert.Null(WindowPlace.Parse("10 10 1 1"));
    }
}
