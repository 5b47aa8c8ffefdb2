using Microsoft.Data.Sqlite;

namespace Game.Config;

/// <summary>Reads a damaged save page by page, so that no page costs more than the rows that stand in it.</summary>
internal static class SavePages
{
    private const int PageSize = 4096;

    /// <summary>The root of the table.</summary>
    private const int FirstOfTable = 2;

    /// <summary>In the first page: how many there are. Without it SQLite goes by the length of the file.</summary>
    private static readonly Range PageCount = 28..32;

    /// <param name="path">Of a file that is no longer needed.</param>
    /// <param name="which">A condition for the rows.</param>
    public static Dictionary<string, object?> Read(string path, string which)
    {
        var values = new Dictionary<string, object?>();
        MendFirstPage(path);

        // The whole table comes first: what it no longer holds may be old.
        for (int page = FirstOfTable; page <= new FileInfo(path).Length / PageSize; page++)
        {
            foreach (string order in (string[])["ASC", "DESC"])
            {
                try
                {
                    ReadAsTable(path, page, $"WHERE {which} ORDER BY id {order}", values);
                }
                catch (SqliteException)
                {
                    // What is behind the damage can be read from the other end.
                }
            }
        }

        return values;
    }

    /// <summary>It says what the file is and where its table begins, which is the same in every save.</summary>
    private static void MendFirstPage(string path)
    {
        string sound = path + "-sound";
        SaveRescue.Create(sound, []);
        Span<byte> page = File.ReadAllBytes(sound).AsSpan(0, PageSize);
        page[PageCount].Clear();
        using FileStream file = File.OpenWrite(path);
        file.Write(page);
    }

    private static void ReadAsTable(string path, int page, string rows, Dictionary<string, object?> values)
    {
        Run(path, $"UPDATE sqlite_schema SET rootpage={page} WHERE name='preferences'", null);
        Run(path, $"SELECT key, value FROM preferences NOT INDEXED {rows}", row =>
        {
            if (row.GetValue(0) is string key && row.GetValue(1) is not DBNull and var value)
            {
                values.TryAdd(key, value);
            }
        });
    }

    /// <summary>Each time in a connection of its own, which finds the table anew.</summary>
    private static void Run(string path, string sql, Action<SqliteDataReader>? take)
    {
        using SqliteConnection connection = SaveDatabase.Connect(path, timeout: 2);
        using var command = new SqliteCommand($"PRAGMA writable_schema=ON; {sql}", connection);
        using SqliteDataReader reader = command.ExecuteReader();
        while (reader.Read())
        {
            take?.Invoke(reader);
        }
    }
}
