using Foundation;

namespace Game.Config;

/// <summary>
/// The rows of a configuration table as records. A row that can't be read is logged with its file.
/// </summary>
internal static class ConfigTable
{
    /// <summary>
    /// The rows of the downloaded table if there is one and it is whole, else of the built-in one: there
    /// a bad row ends the table, since the place of a row can mean something.
    /// </summary>
    /// <param name="mayBeEmpty">A table without rows means what it says, rather than being no good.</param>
    /// <param name="skipsBadRows">A bad row costs nothing but itself, since no row needs another.</param>
    public static List<T> Read<T>(string file, Func<string[], T> parse, bool mayBeEmpty, bool skipsBadRows = false)
    {
        var rows = new List<T>();
        foreach (string content in ConfigFiles.Candidates(file))
        {
            rows = [];
            if (TryRead(file, content, parse, rows, skipsBadRows) && (mayBeEmpty || rows.Count > 0))
            {
                break;
            }
        }

        return rows;
    }

    /// <summary>For a feature that can't do with a part of its table: its manager fails, and so the feature is off.</summary>
    /// <param name="remarksInRows">A remark may follow a row, which otherwise is one as a whole.</param>
    /// <exception cref="InvalidDataException">Neither the downloaded nor the built-in table is whole and has rows.</exception>
    public static List<T> ReadWhole<T>(string file, Func<string[], T> parse, bool remarksInRows = false)
    {
        foreach (string content in ConfigFiles.Candidates(file))
        {
            var rows = new List<T>();
            if (TryRead(file, remarksInRows ? WithoutRemarks(content) : content, parse, rows) && rows.Count > 0)
            {
                return rows;
            }
        }

        throw new InvalidDataException($"The table {file} is damaged or missing");
    }

    /// <summary>The rows by key, never empty; the first row of a key holds.</summary>
    /// <inheritdoc cref="Read"/>
    public static Dictionary<TKey, TValue> ReadMap<TKey, TValue>(string file, Func<string[], (TKey Key, TValue Value)> parse, bool skipsBadRows = false)
        where TKey : notnull
    {
        var map = new Dictionary<TKey, TValue>();
        foreach ((TKey key, TValue value) in Read(file, parse, mayBeEmpty: false, skipsBadRows))
        {
            if (!map.TryAdd(key, value))
            {
                Log.Error("Configuration row repeated", ("file", file), ("key", key));
            }
        }

        return map;
    }

    private static string WithoutRemarks(string content) => string.Join('\n', content.Split('\n').Select(line => line.Split("//")[0]));

    private static bool TryRead<T>(string file, string content, Func<string[], T> parse, List<T> rows, bool skipsBadRows = false)
    {
        foreach (string[] fields in ConfigOperator.ReadTextTable(content))
        {
            try
            {
                rows.Add(parse(fields));
            }
            catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
            {
                Log.Error("Configuration row", ("file", file), ("row", string.Join(' ', fields)), ("fault", exception.Message));
                if (!skipsBadRows)
                {
                    return false;
                }
            }
        }

        return true;
    }
}
