namespace Run.Tests;

public sealed class TroubleTests
{
    [Theory]
    [InlineData("Art.csproj : error NU1301: Unable to load the service index for the source.", "The internet")]
    [InlineData("npm error code ECONNREFUSED\nnpm error syscall connect", "The internet")]
    [InlineData("Unhandled exception. System.AggregateException: (No space left on device : 'build/art/map-0.rgba')\n   at Art.Program", "The disk is full")]
    [InlineData("error NETSDK1045: The current .NET SDK does not support targeting .NET 10.0.", "The .NET 10 SDK is missing")]
    [InlineData("Map.cs(1,19): error CS1525: Invalid expression term ';'\nMap.cs(1,19): error CS1525: Invalid expression term ';'", "Map.cs(1,19): error CS1525: Invalid expression term ';'")]
    public void AFailureSaysWhatToDo(string said, string told) => Assert.StartsWith(told, Trouble.Explain(said.Split('\n')));
}
