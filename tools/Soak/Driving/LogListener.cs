using Foundation;

namespace Tools.Soak;

/// <summary>Hears the log until it is disposed of.</summary>
public sealed class LogListener : IDisposable
{
    private readonly Action<LogEntry> _hear;

    public LogListener(Action<LogEntry> hear)
    {
        _hear = hear;
        Log.Written += hear;
    }

    public void Dispose() => Log.Written -= _hear;
}
