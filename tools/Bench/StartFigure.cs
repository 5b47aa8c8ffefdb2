using System.Diagnostics;

namespace Tools.Bench;

/// <summary>
/// start_ratio: from the start of the process to the first complete picture, against the same for a bare
/// window. title_ratio: the same until the title stands behind the loading panel, whose steps take a tick each.
/// play_ratio: the first picture through ./play, when nothing has changed, against the game alone.
/// </summary>
internal static class StartFigure
{
    /// <summary>What a program says when its first picture stands on the screen.</summary>
    public const string Shown = "shown";

    private const string Loaded = "loaded";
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
        double[] title = new double[Starts];
        double[] bare = new double[Starts];
        for (int i = 0; i < Starts; i++)
        {
            bare[i] = TimeUntil(Shown, "dotnet", bench, "bare-window");
            ours[i] = TimeUntil(Shown, "dotnet", [game, .. options]);
            title[i] = TimeUntil(Loaded, "dotnet", [game, .. options]);
            played[i] = TimeUntil(Shown, play, options);
        }

        Figure.Print("start_ratio", Figure.Median(ours) / Figure.Median(bare));
        Figure.Print("title_ratio", Figure.Median(title) / Figure.Median(bare));
        Figure.Print("play_ratio", Figure.Median(played) / Figure.Median(ours));
    }

    private static double TimeUntil(string word, string program, params string[] arguments)
    {
        long start = Stopwatch.GetTimestamp();
        using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        string? said;
        do
        {
            said = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"{program} {arguments[0]} never said '{word}'");
        }
        while (said != word);

        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        process.WaitForExit();
        return time;
    }
}
