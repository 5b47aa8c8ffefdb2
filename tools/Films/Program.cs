/*
 * Films the chosen subjects, or all when none is named. For each, Take.Find looks for a game that
 * reaches the moment, then Film writes a script and runs the game with the same stage, seed and
 * moves. The exit code is 2 if no subject matches, 1 if a film fails, else 0.
 */
using System.Diagnostics;
using Game.Board;
using Tools.Films;

const string Folder = "build/films";
const string Plain = "--plain";

string[] wanted = [.. args.Where(word => word != Plain)];
// The slashes make only whole parts of a name match: "pairs" picks the group and "bomb" picks
// specials/bomb, but not pairs/bomb-bomb.
Subject[] subjects = [.. Subject.All.Where(subject => wanted.Length == 0 || wanted.Any(name => $"/{subject.Name}/".Contains($"/{name}/")))];
if (subjects.Length == 0)
{
    Console.Error.WriteLine($"""
        ./films [NAME...] [{Plain}]   twelve pictures of each, into {Folder}; {Plain} switches "Rich effects" off
        NAME is a group or one of its films: {string.Join(' ', Subject.All.Select(subject => subject.Name))}
        """);
    return 2;
}

BoardSettings settings = BoardSettings.ReadFolder("content/Config");
int failures = 0;
Parallel.ForEach(subjects, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, subject =>
{
    if (!Film(subject))
    {
        Interlocked.Increment(ref failures);
    }
});
return failures == 0 ? 0 : 1;

bool Film(Subject subject)
{
    string file = $"content/stages/{subject.Stage}.txt";
    if (Take.Find(subject, StageFile.Read(File.ReadAllText(file), subject.Stage, levelNum: 1), settings) is not { } take)
    {
        Console.Error.WriteLine($"{subject.Name}: no game came to {subject.Moment}");
        return false;
    }

    string path = $"{Folder}/{subject.Name}";
    // The lead can't be longer than the wait, or the script would wait a negative time. With Lead
    // 1.6, Wait 0.5 and Seconds 0.5, it waits 0 and films 1 second.
    double lead = Math.Min(subject.Lead, take.Wait);
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    File.Delete($"{path}.png");
    // Invariant keeps the decimal point in the script's numbers, whatever the culture of the
    // machine.
    File.WriteAllText($"{path}.txt", FormattableString.Invariant($"""
        save PlayTime 1.5  # a first start would set the switch by itself
        save MoreEffect {(args.Contains(Plain) ? 0 : 1)}
        until move {take.Moves.Count} 300
        wait {take.Wait - lead:0.##}
        film {Path.GetFileName(path)}.png {lead + subject.Seconds:0.##}
        """));

    string moves = string.Join(' ', take.Moves);
    using Process game = Process.Start("dotnet",
    [
        "build/game/Desktop.dll", "--watch", file, "--seed", $"{take.Seed}", "--moves", moves, "--size", "640x1136",
        "--script", $"{path}.txt", "--shots", Path.GetDirectoryName(path)!, "--log", $"{path}.log",
    ]);
    game.WaitForExit();
    Console.WriteLine($"{path}.png{(game.ExitCode == 0 ? "" : " FAILED")}   --watch {subject.Stage} --seed {take.Seed} --moves \"{moves}\"");
    return game.ExitCode == 0;
}
