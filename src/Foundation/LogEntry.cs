namespace Foundation;

/// <summary>One line of the log: what happened, and its values by name.</summary>
public readonly record struct LogEntry(LogLevel Level, string Event, (string Name, object? Value)[] Values);
