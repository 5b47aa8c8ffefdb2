using System.Diagnostics;
using Game.Board;

namespace Tools.Soak;

/// <summary>Kills an editor that saves two stages over one file, in turn and without a pause. The file must be the one or the other.</summary>
public static class StageSaveSoak
{
    private const int LongestLife = 150;

    private static readonly int[] Steps = [7, 300];

    /// <exception cref="InvalidDataException">The file was torn.</exception>
    public static void Kill(string path, int times, int seed)
    {
        var random = new Random(seed);
        string[] whole = [.. Steps.Select(steps => Save(path, steps))];
        for (int life = 1; life <= times; life++)
        {
            string[] arguments = [typeof(StageSaveSoak).Assembly.Location, "editor-saver", path];
            using Process editor = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
            try
            {
                _ = editor.StandardOutput.ReadLine() ?? throw new InvalidDataException($"Life {life}: the editor has ended before its first save");

                // Each look sees what a kill at that moment would leave.
                long end = Environment.TickCount64 + random.Next(LongestLife / 2, LongestLife);
                while (Environment.TickCount64 < end)
                {
                    Check(path, whole);
                }
            }
            finally
            {
                editor.Kill();
                editor.WaitForExit();
            }

            Check(path, whole);
        }
    }

    /// <summary>The editor that gets killed.</summary>
    internal static int Write(string path)
    {
        for (int turn = 0; ; turn++)
        {
            Console.WriteLine(Save(path, Steps[turn % Steps.Length]).Length);
        }
    }

    private static string Save(string path, int steps)
    {
        var document = new StageDocument(path);
        StageData stage = document.Load();
        stage.StepLimit = steps;
        document.SaveStageData(stage);
        return File.ReadAllText(path);
    }

    private static void Check(string path, string[] whole)
    {
        if (File.ReadAllText(path) is var text && !whole.Contains(text))
        {
            throw new InvalidDataException($"The file is torn:\n{text}");
        }
    }
}
