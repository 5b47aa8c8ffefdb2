using System.Diagnostics;
using System.Globalization;
using Foundation;
using Game;
using Game.Config;

namespace Tools.Soak;

/// <summary>
/// Kills a game that writes its save, again and again at random moments. Each save must open again, hold
/// whole ticks only, and be at most one tick older than the game was. Its copy must do the same alone, with all that the
/// game knew to be in it, and so must an earlier save that is laid in its place. The game waits for the disk, as in every
/// scripted run: a player's would run ahead of a disk that stalls.
/// </summary>
public static class SaveSoak
{
    /// <summary>Long enough to meet the start, the writing and the tidying up.</summary>
    private const int LongestLife = 500;

    private const int TicksToCopy = 20;
    private const string Copied = "copied ";
    private const string Save = "save.db", Backup = "backup";

    internal static int Run(int kills, int seed)
    {
        string folder = Directory.CreateTempSubdirectory("soak").FullName;
        try
        {
            Kill(folder, kills, seed);
            Console.WriteLine($"{kills} kills, {ReadTicks(folder)} ticks saved, nothing torn, nothing older than a tick, and each copy as good");
            Console.WriteLine($"A tick that saves {MeasureTick(folder, seed, static _ => null)}");
            Console.WriteLine($"While the disk has to hurry it {MeasureTick(folder, seed, DB.IsSaved)}");
            Console.WriteLine($"While the copy is renewed too it {MeasureTick(folder, seed, DB.IsCopied)}");
            ConfigFiles.ContentFolder = "content";
            GameEnviroment.Load("content");
            var damage = new SaveDamage(Path.Combine(folder, "damage"));
            Console.WriteLine($"{damage.ChangeValues()} damaged values and {damage.BreakFile()} damaged files: each told, all else kept");
            Directory.Delete(folder, recursive: true);
            return 0;
        }
        catch (InvalidDataException fault)
        {
            Console.Error.WriteLine($"{fault.Message}. Seed {seed}, save in {folder}");
            return 1;
        }
    }

    /// <summary>The game that gets killed: plays without a pause and says each tick that it has ended.</summary>
    internal static int Write(string folder, int seed)
    {
        GameClock.Current = new ScriptedClock();
        DB.Open(folder);
        var player = new MadeUpPlayer(new Random(seed));
        while (true)
        {
            player.Tick();
            Console.WriteLine(MadeUpPlayer.Ticks);
            if (MadeUpPlayer.Ticks % TicksToCopy == 0 && DB.IsCopied(DB.Tick - 1) is true)
            {
                Console.WriteLine(Copied + MadeUpPlayer.Ticks);
            }
        }
    }

    /// <exception cref="InvalidDataException">A save was torn, too old or could not be opened.</exception>
    public static void Kill(string folder, int times, int seed)
    {
        var random = new Random(seed);
        for (int life = 1; life <= times; life++)
        {
            (long ended, long copied) = LiveAndDie(folder, random, afterFirstTick: life % 2 == 0);
            try
            {
                CheckCopy(folder, copied);
                CheckBackup(folder);
                Check(folder, ended - 1);
                File.Copy(Path.Combine(folder, Save), Path.Combine(folder, Backup), overwrite: true);
            }
            catch (InvalidDataException fault)
            {
                throw new InvalidDataException($"Life {life}: {fault.Message}");
            }
        }
    }

    /// <summary>As if the save had gone, and the game had only its copy to go on from.</summary>
    private static void CheckCopy(string folder, long tick)
    {
        const string Name = Save + "-copy";
        string alone = Directory.CreateDirectory(Path.Combine(folder, "alone")).FullName;
        if (File.Exists(Path.Combine(folder, Name)))
        {
            File.Copy(Path.Combine(folder, Name), Path.Combine(alone, Name));
            Check(alone, tick, "SaveMissing");
        }

        Directory.Delete(alone, recursive: true);
    }

    /// <summary>The log of the killed game still lies there, and may only get into what it was written for.</summary>
    private static void CheckBackup(string folder)
    {
        string log = Path.Combine(folder, Save + "-wal");
        if (File.Exists(Path.Combine(folder, Backup)) && File.Exists(log))
        {
            string restored = Directory.CreateDirectory(Path.Combine(folder, "restored")).FullName;
            File.Copy(Path.Combine(folder, Backup), Path.Combine(restored, Save));
            File.Copy(log, Path.Combine(restored, Save + "-wal"));
            Check(restored, tick: 0);
            Directory.Delete(restored, recursive: true);
        }
    }

    private static void Check(string folder, long tick, string? expected = null)
    {
        if (!DB.Open(folder))
        {
            throw new InvalidDataException("The save is still in use");
        }

        string? fault = DB.TryTakeNotice(out string notice) && notice != expected ? notice : MadeUpPlayer.FindFault();
        long saved = MadeUpPlayer.Ticks;
        DB.Close();
        if (fault is not null || saved < tick)
        {
            throw new InvalidDataException(fault ?? $"Tick {saved} is the last in {folder}, and should be {tick}");
        }
    }

    /// <summary>The last ticks that the game said it had ended and found in the copy.</summary>
    /// <param name="afterFirstTick">On a busy machine all kills would otherwise come before anything is written.</param>
    private static (long Ended, long Copied) LiveAndDie(string folder, Random random, bool afterFirstTick)
    {
        string[] arguments = [typeof(SaveSoak).Assembly.Location, "save-writer", folder, $"{random.Next()}"];
        using Process game = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        string first = afterFirstTick
            ? $"{game.StandardOutput.ReadLine() ?? throw new InvalidDataException("The game has ended before its first tick")}\n"
            : "";
        Task<string> told = game.StandardOutput.ReadToEndAsync();
        Thread.Sleep(random.Next(LongestLife));
        game.Kill();
        game.WaitForExit();

        // The last line may be cut off.
        ILookup<bool, string> lines = (first + told.Result).Split('\n')[..^1].ToLookup(line => line.StartsWith(Copied, StringComparison.Ordinal));
        return (ParseLast(lines[false]), ParseLast(lines[true].Select(line => line[Copied.Length..])));
    }

    private static long ParseLast(IEnumerable<string> ticks) => long.Parse(ticks.LastOrDefault("0"), CultureInfo.InvariantCulture);

    private static long ReadTicks(string folder)
    {
        DB.Open(folder);
        long ticks = MadeUpPlayer.Ticks;
        DB.Close();
        return ticks;
    }

    /// <summary>What saving costs the main thread when ticks come as they do in play.</summary>
    /// <param name="ask">Is done in each tick, about the last one.</param>
    private static string MeasureTick(string folder, int seed, Func<long, bool?> ask)
    {
        var player = new MadeUpPlayer(new Random(seed));
        var times = new List<double>();
        DB.Open(folder);
        player.Tick();
        for (int i = 0; i < 500; i++)
        {
            Thread.Sleep(20);
            long start = Stopwatch.GetTimestamp();
            player.Tick();
            ask(DB.Tick - 1);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        DB.Close();
        times.Sort();
        return string.Create(CultureInfo.InvariantCulture, $"takes {times[250]:F2} ms, one in a hundred {times[495]:F2} ms or more, the longest {times[^1]:F2} ms");
    }
}
