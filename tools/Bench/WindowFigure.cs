using System.Diagnostics;
using Tools.Pack;

namespace Tools.Bench;

/// <summary>
/// slowest_window_ratio: sends a fresh process on the <see cref="WindowTour"/>. It has the game as a player gets it:
/// the code compiled ahead of time, the runtime's settings of the program itself, and the pictures packed.
/// </summary>
internal static class WindowFigure
{
    private const string Shipped = "build/bench/shipped";

    public static void Print()
    {
        using var save = new JourneySave(Player.Late);
        string folder = Folders.Empty(Shipped);
        using (var icon = new AppIcon())
        {
            GameData.Write(folder, icon);
        }

        string tour = Path.Combine(folder, "Bench.dll");
        Folders.Copy("build/game", folder);
        File.Copy(typeof(WindowTour).Assembly.Location, tour);
        string[] arguments = ["exec", "--runtimeconfig", "Desktop.runtimeconfig.json", tour, WindowTour.Command, save.Folder];
        using Process process = Process.Start(new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = folder })!;
        process.WaitForExit();
        if (process.ExitCode != 0)
        {
            throw new InvalidOperationException("The tour of the windows has failed");
        }
    }
}
