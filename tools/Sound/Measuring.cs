using System.Diagnostics;

namespace Sound;

/// <summary>Prints how loud sounds are, and what small loudspeakers leave of them.</summary>
public static class Measuring
{
    private const string Sounds = "build/sound";
    private const string Recordings = "build/recordings";

    /// <summary>A laptop gives nothing back below the first pitch, a phone nothing below the second.</summary>
    private const double Laptop = 250;
    private const double Phone = 500;

    /// <param name="wanted">Names of sounds, files of waves, or scripts that are played and recorded first. None: all sounds.</param>
    public static int Print(string[] wanted)
    {
        string[] files = wanted.Length > 0
            ? [.. wanted.Select(FileOf)]
            : [.. Directory.EnumerateFiles(Sounds, "*.wav", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
        if (Array.Find(files, static file => !File.Exists(file)) is { } missing)
        {
            Console.Error.WriteLine($"There is no {missing}.");
            return 1;
        }

        Console.WriteLine($"{"",-24}   length  loudness  laptop   phone    peak");
        foreach (string file in files)
        {
            Console.WriteLine($"{Path.GetFileNameWithoutExtension(file),-24} {Describe(file)}");
        }

        return 0;
    }

    private static string FileOf(string wanted) => Path.GetExtension(wanted) switch
    {
        ".wav" => wanted,
        ".txt" => Record(wanted),
        _ => Path.Combine(Sounds, $"{wanted}.wav"),
    };

    private static string Record(string script)
    {
        Directory.CreateDirectory(Recordings);
        string file = Path.Combine(Recordings, Path.ChangeExtension(Path.GetFileName(script), ".wav"));
        using Process game = Process.Start("dotnet", ["build/game/Desktop.dll", "--script", script, "--headless", "--sound", file]);
        game.WaitForExit();
        if (game.ExitCode != 0)
        {
            File.Delete(file);
        }

        return file;
    }

    /// <summary>Whatever goes on for long counts as a whole, anything else by its loudest moment.</summary>
    private static string Describe(string file)
    {
        Mix mix = WavFile.Read(file);
        bool isEffect = Path.GetDirectoryName(file) == Sounds;
        double LoudnessFrom(double lowest) => isEffect ? Loudness.Of(mix, whole: false, lowest) : Loudness.OfRecording(mix, lowest);
        return FormattableString.Invariant(
            $"{mix.Seconds,6:0.00} s  {LoudnessFrom(0),5:0.0} dB {LoudnessFrom(Laptop),7:0.0} {LoudnessFrom(Phone),7:0.0} {20 * Math.Log10(mix.Peak),7:0.0}");
    }
}
