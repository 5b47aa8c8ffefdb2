using Foundation;

namespace Desktop;

/// <summary>Shows the person at the console what went wrong, and nothing else.</summary>
internal static class ConsoleLog
{
    public static bool HasShownError { get; private set; }

    public static void Write(LogEntry entry)
    {
        HasShownError |= entry.Level == LogLevel.Error;
        if (entry.Level != LogLevel.Info)
        {
            Console.Error.WriteLine($"{entry.Level.ToString().ToLowerInvariant()}: {entry}");
        }
    }
}
