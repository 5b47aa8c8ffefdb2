using System.Diagnostics;
using System.Globalization;

namespace Tools.Soak;

/// <summary>
/// Kills a game that buys, again and again: at any moment, just after a payment, and while it delivers. The audit
/// works on a copy, so what a kill has left undelivered is there for the next start, and the next kill. A second one finds
/// the save or the store's books in ruins, and must come to the same result.
/// </summary>
internal sealed class PurchaseSoak(string folder, Random random)
{
    private const int LongestLife = 400;

    /// <summary>Microseconds; about as long as a delivery and its way to the disk.</summary>
    private const int LongestAim = 8000;

    private static readonly string[] CanBeLost = ["save.db", "store.json"];

    private readonly PurchaseAudit _audit = new();

    public static int Run(int kills, int seed)
    {
        string folder = Directory.CreateTempSubdirectory("soak").FullName;
        try
        {
            Console.WriteLine(new PurchaseSoak(folder, new Random(seed)).Kill(kills));
            Directory.Delete(folder, recursive: true);
            return 0;
        }
        catch (InvalidDataException fault)
        {
            Console.Error.WriteLine($"{fault.Message}. Seed {seed}, save in {folder}");
            return 1;
        }
    }

    private string Kill(int times)
    {
        TitleGame.MakeSave(folder);
        int undelivered = _audit.Run(folder);
        int between = 0, atStart = 0;
        for (int life = 1; life <= times; life++)
        {
            bool killAtStart = undelivered > 0 && random.Next(2) == 0;
            try
            {
                LiveAndDie(killAtStart);
                undelivered = _audit.Run(folder);
                _audit.Run(folder, CanBeLost[life % CanBeLost.Length]);
            }
            catch (InvalidDataException fault)
            {
                throw new InvalidDataException($"Life {life}: {fault.Message}");
            }

            atStart += killAtStart ? 1 : 0;
            between += undelivered > 0 ? 1 : 0;
        }

        return $"{times} kills, {_audit.Payments} payments, each delivered once, whether or not the save or the store's books were lost. {between} kills left a paid order undelivered, {atStart} were aimed at the deliveries of a start";
    }

    private void LiveAndDie(bool killAtStart)
    {
        (string word, int count) = killAtStart ? (random.Next(2) == 0 ? Spendthrift.Loaded : Spendthrift.Delivered, 1) : random.Next(3) switch
        {
            0 => (Spendthrift.Loaded, 1),
            1 => (Spendthrift.Paid, random.Next(1, 8)),
            _ => (Spendthrift.Delivered, random.Next(1, 8)),
        };
        TimeSpan delay = word == Spendthrift.Loaded && !killAtStart
            ? TimeSpan.FromMilliseconds(random.Next(LongestLife))
            : TimeSpan.FromMicroseconds(random.Next(LongestAim));

        string[] arguments = [typeof(PurchaseSoak).Assembly.Location, "purchases-buyer", folder, $"{random.Next()}"];
        using Process game = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        Task<string> errors = game.StandardError.ReadToEndAsync();
        using var hanging = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        hanging.Token.Register(game.Kill);
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Split(' ') is [Spendthrift.Ordered, string order, string pack])
            {
                _audit.PackOfOrder[long.Parse(order, CultureInfo.InvariantCulture)] = int.Parse(pack, CultureInfo.InvariantCulture);
            }
            else if (line == word && --count == 0)
            {
                long start = Stopwatch.GetTimestamp();
                SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(start) >= delay);
                game.Kill();
            }
        }

        game.WaitForExit();
        if (count > 0 || errors.Result.Length > 0)
        {
            throw new InvalidDataException(errors.Result.Length > 0 ? errors.Result.Trim() : $"The game has stopped before it said '{word}'");
        }
    }
}
