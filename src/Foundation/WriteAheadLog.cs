using System.Buffers.Binary;
using System.Data.Common;
using System.Security.Cryptography;

namespace Foundation;

/// <summary>
/// SQLite keeps the latest changes in a log beside the file, until it merges them. A killed program leaves that there, and a backup
/// which is then laid in the place of the file would get them too. So each merge gives the file another name, and a log begins with
/// the name of the file that it is for.
/// </summary>
public sealed class WriteAheadLog
{
    private const string Ending = "-wal";

    /// <summary>In bytes. Left to itself, SQLite would merge a long one unasked, and begin the next without a name.</summary>
    private const int Longest = 4_000_000;

    /// <summary>Where the first page of a file has "user_version" and "application_id", two numbers that SQLite leaves to others.</summary>
    private const int Name = 60, NameBefore = 68;

    /// <summary>Where a log has the number of the first page that it changes, and that page.</summary>
    private const int PageNumber = 32, Page = 56;

    /// <summary>No more than the beginning of either is looked at.</summary>
    private const int Beginning = Page + NameBefore + sizeof(int);

    private readonly DbConnection _connection;
    private readonly string _path;
    private bool _isRenamed;

    /// <param name="connection">Is open.</param>
    public WriteAheadLog(DbConnection connection, string file)
    {
        _connection = connection;
        _path = file + Ending;
        Execute("PRAGMA wal_autocheckpoint=0");
    }

    private long Length => new FileInfo(_path) is { Exists: true } log ? log.Length : 0;

    /// <summary>To be called before SQLite opens the file. Without its own file a log is of no use.</summary>
    public static void RemoveForeign(string file)
    {
        string path = file + Ending;
        try
        {
            if (File.Exists(path) && IsForeign(path, file))
            {
                Log.Warning("A killed program has left changes to another file, which are not merged", ("path", file));
                WholeFile.Make(() => File.Delete(path));
            }
        }
        catch (FileNotFoundException)
        {
            // Another program was just ending, and has merged it.
        }
    }

    /// <summary>Ends a transaction. The first that changes something after a merge names the file anew.</summary>
    public void Commit(DbTransaction transaction)
    {
        bool isNaming = Length == 0 && Execute("SELECT total_changes()") > 0;
        if (isNaming)
        {
            Execute($"PRAGMA application_id={Execute("PRAGMA user_version")}");
            Execute($"PRAGMA user_version={RandomNumberGenerator.GetInt32(1, int.MaxValue)}");
        }

        transaction.Commit();

        // Until the first merge a backup from before this run has the same name.
        if ((isNaming && !_isRenamed) || Length > Longest)
        {
            try
            {
                Merge();
                _isRenamed = true;
            }
            catch (DbException)
            {
                // All is committed, and merged another time.
            }
        }
    }

    /// <summary>Brings all that was committed safely to the disk, and into the file unless another program reads it.</summary>
    /// <exception cref="DbException">The disk is full, for instance.</exception>
    public void Merge() => Execute("PRAGMA wal_checkpoint(TRUNCATE)");

    private static bool IsForeign(string path, string file)
    {
        int? name = NameOf(file);
        byte[] log = WholeFile.Read(path, Beginning);
        if (name is null || log.Length < Beginning || Number(log, PageNumber) != 1)
        {
            return false;
        }

        // A merge that was cut off has left the old name or the new one. If it has changed meanwhile, another program is merging.
        return name != Number(log, Page + Name) && name != Number(log, Page + NameBefore) && name == NameOf(file);
    }

    /// <summary>None for a damaged file, which may need its log.</summary>
    private static int? NameOf(string file)
    {
        byte[] content = WholeFile.Read(file, Beginning);
        return content.AsSpan().StartsWith("SQLite format 3\0"u8) && content.Length > NameBefore ? Number(content, Name) : null;
    }

    private static int Number(ReadOnlySpan<byte> bytes, int place) => BinaryPrimitives.ReadInt32BigEndian(bytes[place..]);

    /// <returns>The number that it answers with, if any.</returns>
    private long Execute(string sql)
    {
        using DbCommand command = _connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar() as long? ?? 0;
    }
}
