using Foundation;

namespace Desktop;

/// <summary>Shows the person at the console what went wrong, and nothing else.</summary>
internal static class ConsoleLog
{
    public static void Write(LogEntry entry)
    {
        if (entry.Level != LogLevel.Info)
        {
            Console.Error.WriteLine($"{entry.Level.ToString().ToLowerInvariant()}: {entry.Event} {string.Join(", ", entry.Values.Select(value => $"{value.Name} {value.Value}"))}");
        }
    }
}
