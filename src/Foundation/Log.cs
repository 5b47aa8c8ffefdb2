namespace Foundation;

/// <summary>
/// Where every subsystem says what matters to a player or to the rules. Who listens decides what
/// becomes of it: the console, a file of a scripted run, a test.
/// </summary>
public static class Log
{
    /// <summary>May be raised from any thread.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string @event, params (string Name, object? Value)[] values) => Write(LogLevel.Info, @event, values);

    public static void Warning(string @event, params (string Name, object? Value)[] values) => Write(LogLevel.Warning, @event, values);

    public static void Error(string @event, params (string Name, object? Value)[] values) => Write(LogLevel.Error, @event, values);

    public static void Error(string @event, Exception exception) => Write(LogLevel.Error, @event, [("exception", exception.ToString())]);

    private static void Write(LogLevel level, string @event, (string Name, object? Value)[] values)
    {
        var entry = new LogEntry(level, @event, values);
        foreach (Action<LogEntry> listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(entry);
            }
            catch (Exception)
            {
                // A full disk or a closed terminal must not end what is logged, and there is nobody else to tell.
            }
        }
    }
}
