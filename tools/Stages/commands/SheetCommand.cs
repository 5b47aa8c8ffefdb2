using System.Diagnostics;

namespace Tools.Stages;

/// <summary>Has the game draw the opening boards of stages on one picture.</summary>
internal static class SheetCommand
{
    private const string Folder = "build/stages";

    public static int Run(string[] args)
    {
        var options = new Options(args, "to");
        string[] stages = [.. StageInput.Find(options.Names).Select(input => input.Path)];
        string name = string.Join('-', options.Names.Select(Path.GetFileNameWithoutExtension));
        string picture = Path.GetFullPath(options.Has("to") ? options.Text("to") : Path.Combine(Folder, $"{name}.png"));
        string script = Path.Combine(Directory.CreateDirectory(Folder).FullName, $"{name}.txt");
        File.WriteAllLines(script, [$"sheet {Path.GetFileName(picture)} {stages.Length}", "until rest", "wait 1", .. stages.Select(stage => $"opening {stage}\nwait 0.1\ntile")]);
        using var game = Process.Start("dotnet",
        [
            "build/game/Desktop.dll", "--watch", stages[0], "--moves", " ", "--size", "640x900",
            "--script", script, "--shots", Path.GetDirectoryName(picture)!, "--log", Path.ChangeExtension(script, "log"),
        ]);
        game.WaitForExit();
        Console.WriteLine(game.ExitCode == 0 ? picture : "The game could not draw them.");
        return game.ExitCode;
    }
}
