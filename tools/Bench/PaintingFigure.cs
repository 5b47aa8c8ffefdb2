using System.Diagnostics;
using System.Globalization;

namespace Tools.Bench;

/// <summary>
/// painting_ratio: CPU seconds of painting all pictures into an empty folder, over those of compiling tools/Playable
/// anew without the compiler's server. These two are most of a first start.
/// </summary>
internal static class PaintingFigure
{
    /// <summary>It takes all cores for minutes, so it is printed only when it is asked for.</summary>
    public const string Group = "painting";

    public static void Print()
    {
        if (!OperatingSystem.IsLinux())
        {
            Console.WriteLine("painting_ratio is only measured on Linux.");
            return;
        }

        DirectoryInfo folder = Directory.CreateTempSubdirectory("painting-");
        double painting = SecondsOf("tools/Art/bin/Release/net10.0/Art.dll", "into", folder.FullName);
        folder.Delete(recursive: true);
        double compiling = SecondsOf("build", "tools/Playable", "-c", "Release", "-m:1", "--no-incremental", "-nodeReuse:false", "-p:UseSharedCompilation=false");
        Figure.Print("painting_ratio", painting / compiling, string.Create(CultureInfo.InvariantCulture, $"({painting:0} s and {compiling:0} s)"));
    }

    private static double SecondsOf(params string[] arguments)
    {
        double before = SecondsOfChildren();
        using Process process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? SecondsOfChildren() - before : throw new InvalidOperationException(said);
    }

    /// <summary>Of all programs that this one has started and seen end, with those that they started.</summary>
    private static double SecondsOfChildren()
    {
        const double TicksInSecond = 100;
        string[] fields = File.ReadAllText("/proc/self/stat").Split(") ")[^1].Split(' ');
        return (long.Parse(fields[13], CultureInfo.InvariantCulture) + long.Parse(fields[14], CultureInfo.InvariantCulture)) / TicksInSecond;
    }
}
