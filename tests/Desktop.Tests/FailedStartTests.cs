using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>Nobody may be left with a game that does nothing and says nothing.</summary>
public sealed class FailedStartTests
{
    [Fact]
    public void WithoutAScreenThePlayerIsToldWhatTheGameNeeds()
    {
        // Elsewhere there always is one, and the game would open on it.
        if (OperatingSystem.IsLinux())
        {
            Assert.Contains("Grafiktreiber mit OpenGL 3.3", ErrorOfStartIn(Repository.Root));
        }
    }

    [Fact]
    public void WithoutItsFilesThePlayerIsToldToUnpackThem() =>
        Assert.Contains("entpacke zuerst das ganze Archiv", ErrorOfStartIn(Path.GetTempPath()));

    private static string ErrorOfStartIn(string folder)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Desktop.dll");
        var start = new ProcessStartInfo("dotnet", [program, "--only-start", "--language", "German"]) { WorkingDirectory = folder, RedirectStandardError = true };
        start.Environment["DISPLAY"] = ":no-screen";
        using Process game = Process.Start(start)!;
        string error = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
        return error;
    }
}
