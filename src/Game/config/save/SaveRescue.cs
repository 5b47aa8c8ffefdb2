using Foundation;
using Microsoft.Data.Sqlite;

namespace Game.Config;

/// <summary>
/// Saves what can be saved when the file of the save can't be used as it is. Nothing is ever thrown
/// away: a damaged file stays beside the new one under another name.
/// </summary>
internal static class SaveRescue
{
    /// <summary>More rows than any save has ever had.</summary>
    private const int LastRow = 20_000;

    /// <summary>The file can be reached but isn't what it should be.</summary>
    public static bool IsDamage(SqliteException exception) => exception.SqliteErrorCode is
        SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB or SQLitePCL.raw.SQLITE_ERROR or SQLitePCL.raw.SQLITE_SCHEMA;

    /// <summary>Writes a save beside its place and then moves it there, so that there is never half a file.</summary>
    public static void Create(string path, Dictionary<string, object?> values)
    {
        string fresh = path + "-new";
        File.Delete(fresh);
        File.Delete(fresh + "-wal");
        using (var database = new SaveDatabase(fresh, isNew: true))
        {
            database.Write(values);
        }

        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>Puts a sound file with everything still readable in the place of a damaged one.</summary>
    public static void Replace(string path)
    {
        string aside = NameAside(path);
        File.Copy(path, aside);
        if (File.Exists(path + "-wal"))
        {
            File.Copy(path + "-wal", aside + "-wal");
        }

        Dictionary<string, object?> values = ReadRows(path);
        Create(path, values);
        Log.Error("The save was damaged", ("kept as", Path.GetFileName(aside)), ("entries rescued", values.Count));
    }

    /// <summary>
    /// Reads a save from a folder in which nothing can be written. Even reading needs to write there, so
    /// it is done on a copy.
    /// </summary>
    public static Dictionary<string, object> ReadCopy(string path)
    {
        if (!File.Exists(path))
        {
            return [];
        }

        DirectoryInfo folder = Directory.CreateTempSubdirectory("save");
        try
        {
            string copy = Path.Combine(folder.FullName, Path.GetFileName(path));
            File.WriteAllBytes(copy, File.ReadAllBytes(path));
            if (File.Exists(path + "-wal"))
            {
                File.WriteAllBytes(copy + "-wal", File.ReadAllBytes(path + "-wal"));
            }

            try
            {
                using var database = new SaveDatabase(copy);
                return database.Read();
            }
            catch (SqliteException)
            {
                return ReadRows(copy).ToDictionary(entry => entry.Key, entry => entry.Value!);
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Row by row, since a missing page then costs no more than its own rows.</summary>
    private static Dictionary<string, object?> ReadRows(string path)
    {
        var values = new Dictionary<string, object?>();
        try
        {
            using SqliteConnection connection = SaveDatabase.Connect(path, timeout: 2);

            // Lets a file be read that is shorter than it says.
            using var lenient = new SqliteCommand("PRAGMA writable_schema=ON", connection);
            lenient.ExecuteNonQuery();
            using var command = new SqliteCommand("SELECT key, value FROM preferences WHERE id = $id", connection);
            SqliteParameter id = command.Parameters.Add("$id", SqliteType.Integer);
            for (int row = 1; row <= LastRow; row++)
            {
                id.Value = row;
                ReadRow(command, values);
            }
        }
        catch (SqliteException exception)
        {
            Log.Warning("Nothing more can be read from the damaged save", ("reason", exception.Message));
        }

        return values;
    }

    private static void ReadRow(SqliteCommand command, Dictionary<string, object?> values)
    {
        try
        {
            using SqliteDataReader reader = command.ExecuteReader();
            if (reader.Read())
            {
                values[reader.GetString(0)] = reader.GetValue(1);
            }
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode == SQLitePCL.raw.SQLITE_CORRUPT)
        {
            // This row is lost; the next one may not be.
        }
    }

    private static string NameAside(string path)
    {
        string name = Path.Combine(
            Path.GetDirectoryName(path)!,
            $"{Path.GetFileNameWithoutExtension(path)}-damaged-{GameClock.Current.Utc:yyyyMMdd-HHmmss}");
        string aside = name + ".db";
        for (int i = 2; File.Exists(aside); i++)
        {
            aside = $"{name}-{i}.db";
        }

        return aside;
    }
}
