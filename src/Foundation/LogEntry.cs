namespace Foundation;

/// <summary>One line of the log: what happened, and its values by name.</summary>
public readonly record struct LogEntry(LogLevel Level, string Event, (string Name, object? Value)[] Values)
{
    /// <summary>Short enough for one line: of an exception, what it says and where it was thrown.</summary>
    public string Summary => string.Join(' ', ToString().Split('\n', StringSplitOptions.TrimEntries).Take(2));

    public override string ToString() =>
        Values.Length == 0 ? Event : $"{Event}: {string.Join(", ", Values.Select(value => $"{value.Name} {value.Value}"))}";
}
