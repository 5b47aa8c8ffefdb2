using Art.Drawing;

namespace Art.Tests;

public sealed class HeightFieldTests
{
    private const float Radius = 6;

    /// <summary>For an endless strip the equation has a known answer. Its rows are of every length that the columns divide into.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(31)]
    [InlineData(45)]
    [InlineData(64)]
    public void AStripRisesAsTheEquationSays(int width)
    {
        const int Long = 150;
        float[] inside = new float[width * Long];
        for (int i = 0; i < inside.Length; i++)
        {
            inside[i] = i % width is > 0 && i % width < width - 1 ? 1 : 0;
        }

        var field = new HeightField(inside, width, Long, Radius);

        float half = (width - 1) / 2f;
        for (int x = 0; x < width; x++)
        {
            float share = 1 - MathF.Cosh((x - half) / Radius) / MathF.Cosh(half / Radius);
            Assert.Equal(Radius * MathF.Sqrt(share * (2 - share)), field.HeightAt(x, Long / 2), 0.1f);
        }
    }
}
