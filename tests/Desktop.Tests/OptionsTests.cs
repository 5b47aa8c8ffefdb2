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
}
