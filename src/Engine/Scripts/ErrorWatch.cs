using Foundation;

namespace Engine.Scripts;

/// <summary>
/// Fails a script with the first error in the log, unless a line "allow WORD" has announced it. The program
/// lives through most faults, so without this a run would pass over them.
/// </summary>
public sealed class ErrorWatch : IDisposable
{
    private readonly List<string> _allowed = [];
    private readonly Script _script;

    public ErrorWatch(Script script)
    {
        _script = script;
        script.RunAhead("allow", line => _allowed.Add(string.Join(' ', [line.Word(1), .. line.Words[2..]])));
        Log.Written += Judge;
    }

    public void Dispose() => Log.Written -= Judge;

    private void Judge(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error && !_allowed.Exists(words => entry.ToString().Contains(words, StringComparison.Ordinal)))
        {
            _script.Fail($"an error was logged: {entry.Summary}");
        }
    }
}
