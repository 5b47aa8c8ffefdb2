namespace Game.Tests.SideBySide;

/// <summary>An exception and those inside it, as xunit lists them.</summary>
internal sealed record Failure(string[] Types, string[] Messages, string[] StackTraces, int[] Parents);
