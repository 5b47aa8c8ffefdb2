using Engine.Motion;

namespace Engine.Tests.Motion;

public sealed class CurveTests
{
    [Theory]
    [InlineData("0,0 1,1", 0.3f, 0.3f)]
    [InlineData("0,0 1,1", -1f, 0f)]
    [InlineData("0,0 1,1", 2f, 1f)]
    [InlineData("0,0,0 1,1,0", 0.5f, 0.5f)]
    [InlineData("0,0,0 1,1,0", 0.25f, 0.15625f)]
    [InlineData("0,0 0.6,1.1 1,1", 0.6f, 1.1f)]
    [InlineData("0,0,0,1 0.5,2,3,-3 1,1,0,0", 0.5f, 2f)]
    [InlineData("0,3", 5f, 3f)]
    public void RunsThroughItsKeys(string text, float time, float value) =>
        Assert.Equal(value, Curve.Parse(text).Evaluate(time), 5);

    [Fact]
    public void OpenTangentsNeverRunPastAKey()
    {
        Curve curve = Curve.Parse("0,0 0.1,0 0.6,1.1 0.7,1 1,1");
        float highest = Enumerable.Range(0, 1001).Max(i => curve.Evaluate(i / 1000f));
        float lowest = Enumerable.Range(0, 1001).Min(i => curve.Evaluate(i / 1000f));
        Assert.Equal(1.1f, highest, 4);
        Assert.Equal(0f, lowest, 4);
    }

    [Fact]
    public void AllNamedCurvesCanBeRead() =>
        Assert.All(NamedCurves.Names, name => Assert.True(Curve.Parse(name).End > 0));

    [Theory]
    [InlineData("NoSuchCurve")]
    [InlineData("0,0 1")]
    [InlineData("0,0 1,x")]
    [InlineData("1,0 0,1")]
    [InlineData("")]
    public void RefusesWhatIsNoCurve(string text) => Assert.Throws<FormatException>(() => Curve.Parse(text));
}
