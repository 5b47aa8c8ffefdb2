using System.Diagnostics;
using System.Globalization;
using Foundation;
using Game;
using Game.Config;

namespace Tools.Soak;

/// <summary>
/// Kills a game that writes its save, again and again at random moments. Each save must open again, hold
/// whole ticks only, and be at most one tick older than the game was. The game waits for the disk, as in every
/// scripted run: a player's would run ahead of a disk that stalls.
/// </summary>
public static class SaveSoak
{
    /// <summary>Long enough to meet the start, the writing and the tidying up.</summary>
    private const int LongestLife = 500;

    internal static int Run(int kills, int seed)
    {
        string folder = Directory.CreateTempSubdirectory("soak").FullName;
        try
        {
            Kill(folder, kills, seed);
            Console.WriteLine($"{kills} kills, {ReadTicks(folder)} ticks saved, nothing torn, nothing older than a tick");
            Console.WriteLine(MeasureTick(folder, seed));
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
        }
    }

    /// <exception cref="InvalidDataException">A save was torn, too old or could not be opened.</exception>
    public static void Kill(string folder, int times, int seed)
    {
        var random = new Random(seed);
        for (int life = 1; life <= times; life++)
        {
            long told = LiveAndDie(folder, random, afterFirstTick: life % 2 == 0);
            if (!DB.Open(folder))
            {
                throw new InvalidDataException($"Life {life}: the save is still in use");
            }

            string? fault = DB.TryTakeNotice(out string notice) ? notice : MadeUpPlayer.FindFault();
            long saved = MadeUpPlayer.Ticks;
            DB.Close();
            if (fault is not null || saved < told - 1)
            {
                throw new InvalidDataException($"Life {life}: {fault ?? $"tick {saved} saved, tick {told} had ended"}");
            }
        }
    }

    /// <summary>The last tick that the game said it had ended.</summary>
    /// <param name="afterFirstTick">On a busy machine all kills would otherwise come before anything is written.</param>
    private static long LiveAndDie(string folder, Random random, bool afterFirstTick)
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
        string[] lines = (first + told.Result).Split('\n');
        return lines.Length > 1 ? long.Parse(lines[^2], CultureInfo.InvariantCulture) : 0;
    }

    private static long ReadTicks(string folder)
    {
        DB.Open(folder);
        long ticks = MadeUpPlayer.Ticks;
        DB.Close();
        return ticks;
    }

    /// <summary>What saving costs the main thread when ticks come as they do in play.</summary>
    private static string MeasureTick(string folder, int seed)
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
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        DB.Close();
        times.Sort();
        return string.Create(CultureInfo.InvariantCulture, $"A tick that saves takes {times[250]:F2} ms, one in a hundred {times[495]:F2} ms or more");
    }
}
