namespace Game.Tests.SideBySide;

/// <summary>Where a test leaves something for a later one of the same run. The workers inherit its name.</summary>
internal sealed class RunFolder : IDisposable
{
    private const string Variable = "GAME_TESTS_RUN_FOLDER";

    public RunFolder() => Environment.SetEnvironmentVariable(Variable, Directory.CreateTempSubdirectory("game-tests").FullName);

    public static string Path => Environment.GetEnvironmentVariable(Variable)!;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
