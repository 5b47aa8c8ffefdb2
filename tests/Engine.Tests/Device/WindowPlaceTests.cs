using Engine.Device;

namespace Engine.Tests.Device;

public sealed class WindowPlaceTests
{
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

    [Fact]
    public void ItIsReadAsItWasWritten()
    {
        var place = new WindowPlace(-700, 20, 500, 900, Maximised: true);
        Assert.Equal(place, WindowPlace.Parse(place.ToString()));
        Assert.Null(WindowPlace.Parse(""));
        Assert.Null(WindowPlace.Parse("1 2 0 5"));
    }
}
