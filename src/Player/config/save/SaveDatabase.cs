using Foundation;
using Microsoft.Data.Sqlite;

namespace Game.Config;

/// <summary>
/// The SQLite file of the save: one row an entry, whose kind is the kind of its value. Its lock is
/// kept while it is open, so a second copy of the game can't get hold of the same save.
/// </summary>
internal sealed class SaveDatabase : IDisposable
{
    /// <summary>The row's text has a hole: a disk mostly gives zeros for what it has lost, and no text of the game holds one.</summary>
    public const string HasHole = "(typeof(value) = 'text' AND instr(CAST(value AS BLOB), x'00') > 0)";

    private readonly SqliteConnection _connection;
    private readonly WriteAheadLog _log;
    private readonly SqliteCommand _set;
    private readonly SqliteCommand _delete;

    /// <summary>Waits a moment for a copy of the game that is just ending.</summary>
    public SaveDatabase(string path, bool isNew = false)
    {
        WriteAheadLog.RemoveForeign(path);
        _connection = Connect(path, timeout: 1);
        try
        {
            // A commit then costs no wait for the disk and still outlives a killed process.
            Execute("PRAGMA locking_mode=EXCLUSIVE; PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL");
            if (isNew)
            {
                Execute("CREATE TABLE preferences (id INTEGER PRIMARY KEY, key TEXT NOT NULL UNIQUE, value ANY NOT NULL) STRICT");
            }

            CheckWhole();
            _log = new WriteAheadLog(_connection, path);
            _set = Prepare("INSERT INTO preferences (key, value) VALUES ($key, $value) ON CONFLICT (key) DO UPDATE SET value = excluded.value");
            _delete = Prepare("DELETE FROM preferences WHERE key = $key");
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    public static SqliteConnection Connect(string path, int timeout)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = timeout,
        }.ToString());
        connection.Open();
        return connection;
    }

    public Dictionary<string, object?> Read()
    {
        var values = new Dictionary<string, object?>();
        using var command = new SqliteCommand("SELECT key, value FROM preferences", _connection);
        using SqliteDataReader reader = command.ExecuteReader();
        while (reader.Read())
        {
            values[reader.GetString(0)] = reader.GetValue(1);
        }

        return values;
    }

    /// <summary>All changes or none. No value stands for a deleted entry.</summary>
    public void Write(Dictionary<string, object?> changes)
    {
        using SqliteTransaction transaction = _connection.BeginTransaction();
        foreach ((string key, object? value) in changes)
        {
            SqliteCommand command = value is null ? _delete : _set;
            command.Transaction = transaction;
            command.Parameters["$key"].Value = key;
            command.Parameters["$value"].Value = value;
            command.ExecuteNonQuery();
        }

        _log.Commit(transaction);
    }

    /// <summary>Brings what was committed safely to the disk, so that it also outlives a power cut.</summary>
    public void Flush() => _log.Merge();

    public void Dispose() => _connection.Dispose();

    private SqliteCommand Prepare(string sql)
    {
        var command = new SqliteCommand(sql, _connection);
        command.Parameters.Add("$key", SqliteType.Text);
        command.Parameters.Add(new SqliteParameter("$value", null));
        command.Prepare();
        return command;
    }

    private void Execute(string sql)
    {
        using var command = new SqliteCommand(sql, _connection);
        command.ExecuteNonQuery();
    }

    private void CheckWhole()
    {
        using var check = new SqliteCommand("PRAGMA integrity_check(1)", _connection);
        using var holes = new SqliteCommand($"SELECT 1 FROM preferences WHERE {HasHole}", _connection);
        if (check.ExecuteScalar() is not "ok" || holes.ExecuteScalar() is not null)
        {
            throw new SqliteException("The save is damaged", SQLitePCL.raw.SQLITE_CORRUPT);
        }
    }
}
