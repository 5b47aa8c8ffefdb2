using System.Diagnostics;
using System.Text.Json;

namespace Tools.Soak;

/// <summary>A child process that plays one seed after the other, since a process holds only one game.</summary>
internal sealed class MonkeyProcess : IDisposable
{
    private static readonly TimeSpan LongestRun = TimeSpan.FromMinutes(5);

    private Process? _child;

    /// <summary>The child's side.</summary>
    public static int Serve(Func<int, MonkeyReport> play)
    {
        while (int.TryParse(Console.ReadLine(), out int seed))
        {
            Console.WriteLine(JsonSerializer.Serialize(play(seed)));
        }

        return 0;
    }

    public MonkeyReport Play(int seed)
    {
        string[] arguments = [typeof(MonkeyProcess).Assembly.Location, "game", "--child"];
        _child ??= Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        _child.StandardInput.WriteLine(seed);
        Task<string?> answer = _child.StandardOutput.ReadLineAsync();
        bool hasEnded = answer.Wait(LongestRun);
        if (hasEnded && answer.Result is { } report)
        {
            return JsonSerializer.Deserialize<MonkeyReport>(report)!;
        }

        _child.Kill();
        Dispose();
        return new MonkeyReport(seed, hasEnded ? "the program has crashed" : "the program hangs", new Coverage());
    }

    public void Dispose()
    {
        _child?.StandardInput.Close();
        _child?.WaitForExit();
        _child?.Dispose();
        _child = null;
    }
}
