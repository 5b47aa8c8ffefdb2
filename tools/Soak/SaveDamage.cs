/*
 * Builds one undamaged save of a player with some progress, then starts the game again and again
 * on a freshly damaged duplicate of it. The constructor keeps two views of the sound save: the raw
 * rows of its table, and the player as the game loads it. ChangeValues and BreakFile hand their
 * cases to Try as two actions, one that damages the closed files and one that checks the started
 * game. DB and LocalUser.Current are static, so cases run one after the other and the save is
 * closed in between. The first failed check ends the run with an exception.
 */
using System.Globalization;
using System.Text.Json;
using Game.App;
using Game.Config;
using Microsoft.Data.Sqlite;

namespace Tools.Soak;

/// <summary>
/// Damages a save in every way that a disk or a curious player might, and starts the game with it. Each
/// time the player must be told, what is undamaged must be there, and the damaged part must be kept.
/// </summary>
public sealed class SaveDamage
{
    private const string Wrong = "no 5 | such: value";

    private readonly string _folder;
    private readonly string _sound;
    /// <summary>
    /// Holds each value in the kind SQLite gave it, such as long, double or string. ChangeValues
    /// picks the wrong values and the getter by that kind.
    /// </summary>
    private readonly Dictionary<string, object> _entries;
    private readonly Dictionary<string, string> _player;

    public SaveDamage(string folder)
    {
        _folder = folder;
        _sound = Path.Combine(folder, "sound", "save.db");
        Open(_sound);
        Play();
        DB.Close();
        _entries = ReadEntries(_sound);
        // Opened a second time so that the player is described as loaded from the file, not as
        // Play left it in memory.
        Open(_sound);
        _player = Describe();
        DB.Close();
    }

    /// <summary>Gives the value of every nth entry another kind, and tells how many cases that made.</summary>
    /// <exception cref="InvalidDataException">A case went wrong, here and in the other methods.</exception>
    public int ChangeValues(int every = 1)
    {
        int cases = 0;
        // With every = 4 and ten entries, those at 0, 4 and 8 are taken, which makes 9 cases. Zero
        // would divide by zero.
        foreach ((string key, object value) in _entries.Where((_, i) => i % every == 0))
        {
            // A blob, a number too large for an int, and the opposite kind: a number where text
            // belongs, text where a number belongs.
            foreach (object wrong in new object[] { new byte[] { 0, 255 }, long.MaxValue, value is string ? 7L : Wrong })
            {
                Try($"{key} = {wrong}", file => Execute(file, "UPDATE preferences SET value = $value WHERE key = $key", key, wrong), file =>
                {
                    // The result is thrown away. The read makes sure that the damaged entry has
                    // been asked for, in its own kind, before the notice is taken.
                    _ = value switch
                    {
                        string => DB.GetString(key),
                        double => DB.GetFloat(key),
                        _ => (object)DB.GetInt(key),
                    };
                    Expect(DB.TryTakeNotice(out string notice) && notice == "SaveDamaged", "the player isn't told");
                    Dictionary<string, string> player = Describe();
                    // The damaged part itself may have any value now; the others must equal those
                    // of the sound save.
                    string? lost = _player.Keys.FirstOrDefault(part => part != key && player[part] != _player[part]);
                    Expect(lost is null, $"{lost} is lost too");
                    DB.Close();
                    // A blob is looked for as hex text, here 00FF. Left as a blob it would print
                    // as its type name and not match.
                    string kept = wrong is byte[] bytes ? Convert.ToHexString(bytes) : $"{wrong}";
                    Expect(ReadEntries(file).Any(entry => entry.Key.StartsWith(key) && $"{entry.Value}" == kept), "the damaged value is lost");
                });
                cases++;
            }
        }

        return cases;
    }

    /// <summary>Cuts the file short in steps, takes the table away, gives it another form, and loses all of it.</summary>
    public int BreakFile(int step = 1000)
    {
        byte[] whole = File.ReadAllBytes(_sound);
        int cases = 0;
        // The length starts at 0, an empty file, and stays below the whole: 2500 bytes in steps of
        // 1000 give cuts to 0, 1000 and 2000. The step must be above zero, or the loop never ends.
        for (int length = 0; length < whole.Length; length += step)
        {
            Break($"cut to {length} of {whole.Length} bytes", file => File.WriteAllBytes(file, whole[..length]));
            cases++;
        }

        Break("no table", file => Execute(file, "DROP TABLE preferences"));
        Break("another table", file => Execute(file, "ALTER TABLE preferences RENAME COLUMN value TO worth"));
        Break("no database", file => File.WriteAllText(file, Wrong));
        // Only the save is deleted. Its copy still lies beside it, so the whole player is expected
        // back.
        Try("no file", File.Delete, _ => ExpectAll("SaveMissing"));
        // With the copy ruined as well there is nothing to restore from, so the player must be
        // told and must start without coins.
        Try("two bad files", file => Array.ForEach([file, file + "-copy"], path => File.WriteAllBytes(path, new byte[whole.Length])), _ =>
        {
            Expect(DB.TryTakeNotice(out string notice) && notice == "SaveReplaced", "the player isn't told");
            Expect(!DB.HasKey("Coins"), "there are coins from nowhere");
        });
        return cases + 5;
    }

    private static void Open(string file)
    {
        // DB takes the folder, not the file. It has to be open before GameStart.Run, which loads
        // the player from it.
        Expect(DB.Open(Path.GetDirectoryName(file)!), "the save is in use");
        GameStart.Run();
    }

    /// <summary>A player who has come some way.</summary>
    private static void Play()
    {
        DB.SetInt("StageAvailableCount", 31);
        DB.SetInt("FinishedStageCount", 30);
        // The 30 finished stages get 1, 2, 3, 1 and so on; the other 150 stay at 0.
        DB.SetIntArray("StageStars", [.. Enumerable.Range(0, 180).Select(stage => stage < 30 ? stage % 3 + 1 : 0)]);
        DB.SetIntArray("StageScores", [.. Enumerable.Range(0, 180).Select(stage => stage < 30 ? 10_000 + stage : 0)]);
        DB.SetInt("Coins", 1234);
        DB.SetInt("PetPoint", 55);
        DB.SetString("FreeItems", "5:3,0:2");
        DB.SetString("DisplayName", "Mara");
        DB.SetString("LocalHead", "4");
        DB.SetFloat("HardScore", 21.5f);
        DB.SetLong("LastWatchGiftTickL", 638_000_000_000_000_000);
        LocalUser.Current.GameStatistics!.Stages[0].WinCount = 7;
        LocalData.SaveRunning(3600);
    }

    /// <summary>What the player would miss, by the key under which it is saved.</summary>
    private static Dictionary<string, string> Describe()
    {
        LocalUser user = LocalUser.Current;
        return new Dictionary<string, string>
        {
            ["StageAvailableCount"] = $"{user.StageAvailableCount}",
            ["FinishedStageCount"] = $"{user.FinishedStageCount}",
            ["StageStars"] = string.Join(',', user.StageStars),
            ["StageScores"] = string.Join(',', user.StageScores),
            ["Coins"] = $"{user.Coins}",
            ["PetPoint"] = $"{user.PetPoint}",
            ["FreeItems"] = user.FreeItems,
            ["DisplayName"] = user.DisplayName,
            ["LocalHead"] = user.LocalHead,
            ["HardScore"] = user.HardScore.ToString(CultureInfo.InvariantCulture),
            ["LastWatchGiftTickL"] = $"{user.LastWatchGiftTick}",
            ["GameStatistics"] = JsonSerializer.Serialize(user.GameStatistics),
        };
    }

    private static Dictionary<string, object> ReadEntries(string file)
    {
        using SqliteConnection connection = Connect(file);
        using var command = new SqliteCommand("SELECT key, value FROM preferences", connection);
        using SqliteDataReader reader = command.ExecuteReader();
        var entries = new Dictionary<string, object>();
        while (reader.Read())
        {
            entries[reader.GetString(0)] = reader.GetValue(1);
        }

        return entries;
    }

    private static void Execute(string file, string sql, string key = "", object? value = null)
    {
        using SqliteConnection connection = Connect(file);
        using var command = new SqliteCommand(sql, connection);
        command.Parameters.AddWithValue("$key", key);
        // Both parameters are bound even for statements that name neither. A null value would be
        // refused when the command runs, hence the replacement.
        command.Parameters.AddWithValue("$value", value ?? "");
        command.ExecuteNonQuery();
    }

    private static SqliteConnection Connect(string file)
    {
        // Without pooling, disposing the connection really lets go of the file, which the game
        // then opens and Try deletes.
        var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        return connection;
    }

    private static void Expect(bool right, string fault)
    {
        if (!right)
        {
            throw new InvalidDataException(fault);
        }
    }

    private void Break(string name, Action<string> damage) => Try(name, damage, file =>
    {
        ExpectAll("SaveReplaced", "SaveFromCopy");
        // The notice and the player are checked while the save is open; the folder is searched
        // once it is closed.
        DB.Close();
        Expect(Directory.GetFiles(Path.GetDirectoryName(file)!, "save-damaged-*.db").Length == 1, "the damaged file is lost");
    });

    private void ExpectAll(params string[] notices)
    {
        Expect(DB.TryTakeNotice(out string notice) && notices.Contains(notice), "the player isn't told");
        Dictionary<string, string> player = Describe();
        Expect(_player.Keys.All(part => player[part] == _player[part]), "something is lost");
    }

    private void Try(string name, Action<string> damage, Action<string> check)
    {
        string file = Path.Combine(_folder, "damaged", "save.db");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // File.Copy doesn't overwrite, so each case relies on the one before having deleted the
        // folder. The sound save must have its copy beside it, or this throws.
        File.Copy(_sound, file);
        File.Copy(_sound + "-copy", file + "-copy");
        try
        {
            damage(file);
            Open(file);
            check(file);
        }
        catch (Exception exception)
        {
            // Whatever is thrown, a crash of the game's start included, becomes the one type that
            // SaveSoak.Run catches, with the name of the case in front.
            throw new InvalidDataException($"{name}: {exception.Message}", exception);
        }
        finally
        {
            // Also runs when the check has closed the save already or Open has failed, so DB.Close
            // has to bear that.
            DB.Close();
            Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        }
    }
}
