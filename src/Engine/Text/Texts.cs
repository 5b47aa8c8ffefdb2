using System.Text;
using Foundation;

namespace Engine.Text;

/// <summary>What the game says, by key, in the language of the player.</summary>
public sealed class Texts
{
    private readonly List<(string File, string Content)> _files = [];
    private readonly Dictionary<string, Dictionary<string, string>> _replaced = [];
    private readonly Dictionary<string, string> _texts = [];
    private readonly HashSet<string> _reported = [];
    private string _language = "English";

    /// <summary>A text may say something else from now on: the language or its table has changed.</summary>
    public event Action? Changed;

    public string Language
    {
        get => _language;
        set
        {
            if (_language != value)
            {
                _language = value;
                Refresh();
            }
        }
    }

    /// <summary>Reads all text files of a folder; those of an earlier call are forgotten.</summary>
    public void Load(string folder)
    {
        _files.Clear();
        if (Directory.Exists(folder))
        {
            foreach (string file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            {
                _files.Add((file, File.ReadAllText(file)));
            }
        }
        else
        {
            Log.Error("texts missing", ("folder", folder));
        }

        Refresh();
    }

    public void Add(string file, string content)
    {
        _files.Add((file, content));
        Refresh();
    }

    /// <summary>The texts in these bytes, written like a text file, take the place of the built-in ones of that language.</summary>
    public void Replace(string language, ReadOnlySpan<byte> utf8)
    {
        Dictionary<string, string> texts = [];
        Collect(texts, $"replaced texts of {language}", Encoding.UTF8.GetString(utf8), language);
        _replaced[language] = texts;
        if (language == _language)
        {
            Refresh();
        }
    }

    public bool Has(string key) => _texts.ContainsKey(key);

    /// <summary>A key without a text stands for itself.</summary>
    public string Get(string key)
    {
        if (_texts.TryGetValue(key, out string? text))
        {
            return text;
        }

        if (key.Length > 0 && _reported.Add(key))
        {
            Log.Warning("text missing", ("key", key), ("language", _language));
        }

        return key;
    }

    private static void Collect(Dictionary<string, string> texts, string file, string content, string language)
    {
        foreach (TextLine line in TextFile.Read(file, content, language))
        {
            texts[line.Key] = line.Text;
        }
    }

    private void Refresh()
    {
        _texts.Clear();
        _reported.Clear();
        foreach ((string file, string content) in _files)
        {
            Collect(_texts, file, content, _language);
        }

        foreach ((string key, string text) in _replaced.GetValueOrDefault(_language, []))
        {
            _texts[key] = text;
        }

        Changed?.Invoke();
    }
}
