using System.Globalization;
using Foundation;
using Microsoft.Data.Sqlite;

namespace Game.Config;

/// <summary>
/// The player's save: entries by key, each an integer, a float or a text. All are kept in memory; what
/// changes within a tick reaches the file together at its end or not at all. Until a file is opened,
/// nothing is kept beyond the run.
/// </summary>
public static partial class DB
{
    private const string KeyRegistry = "_GameKeys";
    private const string DateForm = "s";

    private static readonly Dictionary<string, object?> Changes = [];
    private static readonly HashSet<string> GameKeys = [];
    private static readonly HashSet<string> Reported = [];
    private static readonly Queue<string> Notices = new();

    private static Dictionary<string, object> _values = [];
    private static SaveWriter? _writer;
    private static bool _keysChanged;

    private delegate bool Parser<T>(string text, out T value);

    /// <summary>Where the system keeps a player's data. Each edition is a game of its own.</summary>
    public static string DefaultFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Match3",
        GameEnviroment.Instance.CurSkin.ToString());

    /// <summary>Where the open save lies; empty without one.</summary>
    public static string Folder { get; private set; } = "";

    /// <summary>
    /// Reads the save in a folder, making it when there is none. False when another copy of the game
    /// has it open.
    /// </summary>
    public static bool Open(string folder)
    {
        Close();
        Folder = folder;
        string path = Path.Combine(folder, "save.db");
        try
        {
            Directory.CreateDirectory(folder);
            SaveDatabase database = SaveRescue.Open(path, out string? notice);
            if (notice is not null)
            {
                Announce(notice);
            }

            Dictionary<string, object?> saved = database.Read();
            Load(saved);

            // A run by a scripted clock has to come out the same on a busy machine.
            _writer = new SaveWriter(path, database, saved, patient: GameClock.Current is ScriptedClock);
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED)
        {
            Log.Error("The save is in use by another copy of the game", ("path", path));
            return false;
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error("The game can't save", ("path", path), ("reason", exception.Message));
            Announce("SaveReadOnly");
            Guard.Run("reading the save", () => Load(SaveRescue.ReadOnly(path)));
        }

        return true;
    }

    /// <summary>The tick that runs. It begins when the one before is handed to the disk.</summary>
    public static long Tick { get; private set; } = 1;

    /// <summary>Called at the end of each tick, when everything that belongs together has been set.</summary>
    public static void EndTick()
    {
        if (_writer?.TakeTrouble() == true)
        {
            Announce("SaveFailing");
        }

        long tick = Tick++;
        if (Changes.Count == 0)
        {
            return;
        }

        if (_keysChanged && GameKeys.Count > 0)
        {
            GameKeys.Add(KeyRegistry);
            Set(KeyRegistry, string.Join(',', GameKeys));
        }

        _keysChanged = false;
        _writer?.Add(Changes, tick);
        Changes.Clear();
    }

    /// <summary>Writes what is left and forgets everything. The last call of a run.</summary>
    public static void Close()
    {
        EndTick();
        LetGo();
        Folder = "";
        _values = [];
        GameKeys.Clear();
        CoreResourceKeys.Clear();
        Reported.Clear();
        Notices.Clear();
    }

    /// <summary>The player should read something about the state of the save.</summary>
    public static bool HasNotice => Notices.Count > 0;

    /// <summary>The key of its text, each only once.</summary>
    public static bool TryTakeNotice(out string textKey) => Notices.TryDequeue(out textKey!);

    /// <summary>What is set now will be there the next time.</summary>
    public static bool IsKept => _writer is { Failing: false };

    /// <summary>
    /// Whether all that was set up to the end of a tick outlives a power cut; null as long as it is on its way. It never waits
    /// for the disk, but has it hurry.
    /// </summary>
    public static bool? IsSaved(long tick) => Tick <= tick ? null : _writer is { } writer ? writer.HasFlushed(tick) : false;

    /// <summary>Whether it also outlives the file of the save.</summary>
    /// <inheritdoc cref="IsSaved"/>
    public static bool? IsCopied(long tick) => Tick <= tick ? null : _writer is { } writer ? writer.HasCopied(tick) : false;

    public static bool HasKey(string key) => _values.ContainsKey(key);

    /// <summary>As it lies in the save. Each change makes a new object of it.</summary>
    internal static object? Entry(string key) => _values.GetValueOrDefault(key);

    public static void DeleteKey(string key)
    {
        _keysChanged |= GameKeys.Remove(key);
        if (_values.Remove(key))
        {
            Changes[key] = null;
        }
    }

    public static void DeleteAll()
    {
        Log.Info("progress replaced", ("by", "an empty save"));
        GameKeys.Clear();
        foreach (string key in _values.Keys)
        {
            Changes[key] = null;
        }

        _values.Clear();
    }

    /// <summary>Empties the save and lets go of its file, so that nothing of what the running game still holds gets back into it.</summary>
    public static void Wipe()
    {
        DeleteAll();
        EndTick();
        LetGo();
    }

    /// <summary>Closes the file with what the ticks before have changed. All else is only kept in memory from now on.</summary>
    public static void LetGo()
    {
        _writer?.Dispose();
        _writer = null;
    }

    public static int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);

    public static void SetInt(string key, int value)
    {
        NoteChange(key, value);
        Set(key, value);
    }

    public static float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue);

    public static void SetFloat(string key, float value)
    {
        NoteChange(key, value);
        Set(key, value);
    }

    public static string GetString(string key, string defaultValue = "") => Get(key, defaultValue);

    public static void SetString(string key, string? value) => Set(key, value ?? "");

    public static long GetLong(string key, long defaultValue = 0) => GetParsed(key, defaultValue, static (string text, out long value) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value));

    public static void SetLong(string key, long value)
    {
        NoteChange(key, value);
        Set(key, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>A date in the one form that reads back everywhere, to the second.</summary>
    public static DateTime GetDate(string key, DateTime defaultValue = default) => GetParsed(key, defaultValue, static (string text, out DateTime value) =>
        DateTime.TryParseExact(text, DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out value));

    public static void SetDate(string key, DateTime value) => Set(key, value.ToString(DateForm, CultureInfo.InvariantCulture));

    /// <summary>
    /// Keeps a copy of an entry that can't be understood, before anything is written over it, and has
    /// the player told.
    /// </summary>
    public static void KeepAside(string key)
    {
        if (_values.TryGetValue(key, out object? value))
        {
            Report(key);
            KeepAside(key, value);
        }
    }

    private static void Load(Dictionary<string, object?> stored)
    {
        foreach ((string key, object? value) in stored)
        {
            object? entry = value switch
            {
                long number when number == (int)number => (int)number,
                double number => (float)number,
                string text => text,
                _ => null,
            };
            if (entry is not null)
            {
                _values[key] = entry;
                continue;
            }

            Report(key);
            KeepAside(key, value!);
            Changes[key] = null;
        }
    }

    private static T Get<T>(string key, T defaultValue)
        where T : notnull
    {
        if (!_values.TryGetValue(key, out object? value))
        {
            return defaultValue;
        }

        if (value is T typed)
        {
            return typed;
        }

        if (KeepAside(key, value))
        {
            Report(key);
        }

        return defaultValue;
    }

    private static T GetParsed<T>(string key, T defaultValue, Parser<T> parse)
    {
        string text = Get(key, "");
        if (text.Length == 0)
        {
            return defaultValue;
        }

        if (parse(text, out T value))
        {
            return value;
        }

        KeepAside(key);
        DeleteKey(key);
        return defaultValue;
    }

    private static void Set(string key, object value)
    {
        if (value is float.NaN)
        {
            Log.Error("Not a number, not saved", ("key", key));
            return;
        }

        _keysChanged |= GameKeys.Add(key);
        if (_values.TryGetValue(key, out object? old))
        {
            if (old.Equals(value))
            {
                return;
            }

            if (old.GetType() != value.GetType())
            {
                KeepAside(key, old);
            }
        }

        Put(key, value);
    }

    private static void Put(string key, object value)
    {
        _values[key] = value;
        Changes[key] = value;
    }

    /// <summary>False when it was kept before: a value that nobody writes anew is found again at each start.</summary>
    private static bool KeepAside(string key, object value)
    {
        string text = value is byte[] bytes ? Convert.ToHexString(bytes) : Convert.ToString(value, CultureInfo.InvariantCulture)!;
        string name = $"{key} damaged ";
        if (_values.Any(entry => entry.Key.StartsWith(name, StringComparison.Ordinal) && entry.Value.Equals(text)))
        {
            return false;
        }

        Put($"{name}{GameClock.Current.Utc:yyyy-MM-dd HH:mm:ss}", text);
        return true;
    }

    private static void Report(string key)
    {
        if (!Reported.Add(key))
        {
            return;
        }

        Log.Warning("An entry of the save can't be read", ("key", key));
        Announce("SaveDamaged");
    }

    private static void Announce(string notice)
    {
        if (!Notices.Contains(notice))
        {
            Notices.Enqueue(notice);
        }
    }
}
