using System.Diagnostics;

namespace Tools.Bench;

/// <summary>
/// start_ratio: from the start of the process to the first complete picture, against the same for a bare
/// window. play_ratio: the same through ./play, when nothing has changed, against the game alone.
/// </summary>
internal static class StartFigure
{
    /// <summary>What a program says when its first picture stands on the screen.</summary>
    public const string Shown = "shown";

    private const int Starts = 5;

    public static void Print()
    {
        string bench = typeof(StartFigure).Assembly.Location;
        string game = Path.Combine("build", "game", "Desktop.dll");
        string play = Path.GetFullPath(OperatingSystem.IsWindows() ? "play.cmd" : "play");
        using var save = new JourneySave(Player.Late);
        string[] options = ["--size", "640x1136", "--save", save.Folder, "--only-start"];
        double[] played = new double[Starts];
        double[] ours = new double[Starts];
        double[] bare = new double[Starts];
        for (int i = 0; i < Starts; i++)
        {
            bare[i] = TimeToPicture("dotnet", bench, "bare-window");
            ours[i] = TimeToPicture("dotnet", [game, .. options]);
            played[i] = TimeToPicture(play, options);
        }

        Figure.Print("start_ratio", Figure.Median(ours) / Figure.Median(bare));
        Figure.Print("play_ratio", Figure.Median(played) / Figure.Median(ours));
    }

    private static double TimeToPicture(string program, params string[] arguments)
    {
        long start = Stopwatch.GetTimestamp();
        using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        if (process.StandardOutput.ReadLine() != Shown)
        {
            throw new InvalidOperationException($"{program} {arguments[0]} showed no picture");
        }

        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        process.WaitForExit();
        return time;
    }
}
