using System.Diagnostics;
using BoardBot;
using Engine;
using Engine.Fonts;
using Engine.Pictures;
using Foundation;
using Game.BoardView;

namespace Tools.Soak;

/// <summary>Bot games over made-up stages on one live board, every other one left in the middle of whatever it does.</summary>
internal static class ViewSoak
{
    /// <summary>So many games are played twice more at the end. The scene is counted after each time, under the same goals.</summary>
    private const int Encore = 20;

    /// <summary>The looks of a game are left to chance, and with them how many effects overlap; the pool keeps the most that ever did.</summary>
    private const double Leeway = 1.01;

    /// <param name="first">The seed of the first game; each of the others has the next one.</param>
    public static int Run(int games, int first)
    {
        using var watch = new BareWatch(new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Pictures = PictureTable.Load("build/art"),
            Fonts = FontTable.Load("content/fonts.txt", "build/fonts"),
            Texts = Texts.Load("content/Texts"),
        });
        string? complaint = null;
        Log.Written += entry => complaint ??= ProofGame.ComplaintOf(entry);
        var proof = new ViewProof(watch);
        var clock = Stopwatch.StartNew();
        int faults = Enumerable.Range(first, games).Count(Fails) + PlayEncore();
        int objects = proof.Objects;
        faults += PlayEncore();
        Console.WriteLine($"{games} games, {proof.Rests} rests, {faults} faults, {clock.Elapsed.TotalSeconds:0} s. Replay one with ./soak view 1 --seed N");
        Console.WriteLine($"{objects} objects in the scene, {proof.Objects} after playing the first games again");
        return faults == 0 && proof.Objects <= objects * Leeway ? 0 : 1;

        int PlayEncore() => Enumerable.Range(first, Math.Min(games, Encore)).Count(Fails);

        bool Fails(int seed)
        {
            complaint = null;
            string? fault = proof.Play(MadeUpStage.Make(seed), seed + 1, seed % 2 == 0 ? new Random(seed).Next(20, 1000) : int.MaxValue) ?? complaint;
            if (fault is not null)
            {
                Console.WriteLine($"seed {seed}: {fault}");
            }

            return fault is not null;
        }
    }
}
