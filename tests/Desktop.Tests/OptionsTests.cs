/*
 * Checks that Options.Parse refuses, with a FormatException, options that would have no effect or
 * that lack their value.
 */
namespace Desktop.Tests;

public sealed class OptionsTests
{
    [Theory]
    [InlineData("--clock 2026-05-01T09:00:00")]
    [InlineData("--seed 3")]
    [InlineData("--headless")]
    [InlineData("--log played.txt")]
    public void APlayerIsToldThatAnOptionWouldDoNothing(string given) =>
        Assert.Throws<FormatException>(() => Options.Parse(given.Split(' ')));

    /// <summary>
    /// Here --dev stands where the value of --save belongs.
    /// </summary>
    [Fact]
    public void TheNextOptionIsNotTakenForAValueThatIsMissing() =>
        Assert.Equal("--save needs a value", Assert.Throws<FormatException>(() => Options.Parse(["--save", "--dev"])).Message);
}
