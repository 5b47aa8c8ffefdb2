using System.Text.Json;
using Foundation;

namespace Game.Config;

/// <summary>One configuration file by its name, read as key/value lines, as a table, as lines or as JSON.</summary>
public sealed class ConfigOperator(string path = "")
{
    private static readonly string[] Blanks = ["\t", " "];

    private readonly KeyValueText _text = new();

    /// <summary>The rows of a table; lines that are empty or hold a comment are passed over.</summary>
    public static List<string[]> ReadTextTable(string content, params string[] split)
    {
        var rows = new List<string[]>();
        using var reader = new StringReader(content);
        while (reader.ReadLine() is { } line)
        {
            string[] fields = line.Split(split.Length > 0 ? split : Blanks, StringSplitOptions.RemoveEmptyEntries);
            if (fields.Length > 0 && !line.Contains("//", StringComparison.Ordinal))
            {
                rows.Add(fields);
            }
        }

        return rows;
    }

    /// <summary>False when there is no such file.</summary>
    public bool Read()
    {
        string? content = ConfigFiles.Find(path);
        if (content is not null)
        {
            _text.Read(content, clearExist: true);
        }

        return content is not null;
    }

    public void Read(string content, bool clearExist) => _text.Read(content, clearExist);

    public bool Has(string key) => _text.Has(key);

    /// <summary>Like the other getters: nothing for a key that is absent, an exception for a value of another kind.</summary>
    public int GetIntValue(string key) => _text.GetIntValue(key);

    public string GetStringValue(string key) => _text.GetStringValue(key);

    public float GetFloatValue(string key) => _text.GetFloatValue(key);

    public bool GetBoolValue(string key) => _text.GetBoolValue(key);

    /// <summary>Like the next three: false when the key is absent.</summary>
    public bool GetIntValue(string key, out int value) => TryGet(key, GetIntValue, out value);

    public bool GetStringValue(string key, out string value) => TryGet(key, GetStringValue, out value);

    public bool GetFloatValue(string key, out float value) => TryGet(key, GetFloatValue, out value);

    public bool GetBoolValue(string key, out bool value) => TryGet(key, GetBoolValue, out value);

    public void Write(string key, object? value) => _text.Write(key, value);

    public void Remove(string key) => _text.Remove(key);

    /// <summary>Writes the file back where the game is being made, and does nothing elsewhere.</summary>
    public void Save() => Save(_text.ToString());

    public void Save(string content)
    {
        if (ConfigFiles.CanWrite && path.Length > 0)
        {
            WholeFile.Write(ConfigFiles.WritePath(path), content);
        }
    }

    /// <summary>Saves, and lets go of all values.</summary>
    public void Dispose()
    {
        Save();
        _text.Read("", clearExist: true);
    }

    /// <summary>Hands the lines to a worker; nothing when there is no such file.</summary>
    public void ReadToList(Workers workers, Action<List<string>?> callback)
    {
        string? content = ConfigFiles.Find(path);
        workers.RunAsync(() => callback(content?.ReplaceLineEndings("\n").Split('\n').ToList()), null);
    }

    /// <summary>The file as a JSON record; nothing when there is no such file.</summary>
    public T? ReadAs<T>()
        where T : class => ConfigFiles.Find(path) is { } content ? JsonSerializer.Deserialize<T>(content) : null;

    /// <summary>The same on a worker. A record that can't be read is logged and counts as missing.</summary>
    public void ReadAsyncAs<T>(Workers workers, Action<T?> callback)
        where T : class
    {
        if (ConfigFiles.Find(path) is not { } content)
        {
            callback(null);
            return;
        }

        T? result = null;
        workers.RunAsync(() => result = JsonSerializer.Deserialize<T>(content), () => callback(result));
    }

    private bool TryGet<T>(string key, Func<string, T> get, out T value)
    {
        value = get(key);
        return Has(key);
    }
}
