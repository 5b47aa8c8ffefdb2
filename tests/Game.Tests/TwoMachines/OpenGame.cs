using System.Collections.Concurrent;

namespace Game.Tests.TwoMachines;

/// <summary>A game that stays open while others are played. It stands still until its player's next script.</summary>
internal sealed class OpenGame
{
    private readonly BlockingCollection<string?> _scripts = [];
    private readonly Queue<string> _lines = [];
    private readonly SemaphoreSlim _standsStill = new(0);
    private readonly Task<string?> _run;

    public OpenGame(string script, string save, string cloud)
    {
        Func<string?> next = NextLine;
        _run = Task.Factory.StartNew(() => (string?)((dynamic)OtherMachine.Make<ScriptPlayer>()).Play(script, save, cloud, next), TaskCreationOptions.LongRunning);
    }

    /// <returns>Why it didn't get to the end of its script.</returns>
    public string? PlayUntilItStandsStill()
    {
        while (!_standsStill.Wait(TimeSpan.FromMilliseconds(10)))
        {
            if (_run.IsCompleted)
            {
                return _run.Result ?? "the game has ended";
            }
        }

        return null;
    }

    public string? GoOn(string script)
    {
        _scripts.Add(script);
        return PlayUntilItStandsStill();
    }

    public string? End()
    {
        _scripts.Add(null);
        return _run.Result;
    }

    private string? NextLine()
    {
        if (_lines.Count == 0)
        {
            _standsStill.Release();
            Array.ForEach(_scripts.Take()?.Split('\n') ?? [], _lines.Enqueue);
        }

        return _lines.TryDequeue(out string? line) ? line : null;
    }
}
