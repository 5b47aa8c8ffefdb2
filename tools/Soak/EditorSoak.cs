using BoardBot;
using Game.Board;

namespace Tools.Soak;

/// <summary>Made-up stages under random edits, moves, undos and saves.</summary>
internal static class EditorSoak
{
    /// <param name="first">The seed of the first stage; each of the others has the next one.</param>
    public static int Run(int stages, int first)
    {
        BoardSettings settings = BoardSettings.ReadFolder(Path.Combine("content", "Config"));
        DirectoryInfo folder = Directory.CreateTempSubdirectory("match3-");
        int faults = 0;
        Parallel.For(first, first + stages, seed =>
        {
            if (ProofEdits.Play(seed, settings, Path.Combine(folder.FullName, $"{seed}.txt")) is { } fault)
            {
                Interlocked.Increment(ref faults);
                Console.WriteLine($"seed {seed}: {fault}");
            }
        });
        folder.Delete(recursive: true);
        Console.WriteLine($"{stages} stages, {faults} faults. Replay one with ./soak editor 1 --seed N");
        return faults == 0 ? 0 : 1;
    }
}
