using System.Globalization;
using System.Text;

namespace Foundation;

/// <summary>What the game says, by key, in the language of the player.</summary>
public sealed class Texts
{
    private readonly List<(string File, string Content)> _files = [];
    private readonly Dictionary<string, string> _replaced = [];
    private readonly Dictionary<string, Dictionary<string, string>> _languages = [];
    private readonly HashSet<string> _reported = [];
    private string _language = "English";

    /// <summary>A text may say something else from now on: the language or its table has changed.</summary>
    public event Action? Changed;

    /// <summary>Grows with each change.</summary>
    public int Version { get; private set; }

    public string Language
    {
        get => _language;
        set
        {
            if (_language != value)
            {
                _language = value;
                Change();
            }
        }
    }

    /// <summary>Reads all text files of a folder.</summary>
    public static Texts Load(string folder)
    {
        var texts = new Texts();
        texts.Reload(folder);
        return texts;
    }

    /// <summary>What a folder holds now takes the place of all files read before.</summary>
    public void Reload(string folder)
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

        Forget();
    }

    public void Add(string file, string content)
    {
        _files.Add((file, content));
        Forget();
    }

    /// <summary>The texts in these bytes, written like a text file, take the place of the built-in ones of that language.</summary>
    public void Replace(string language, ReadOnlySpan<byte> utf8)
    {
        _replaced[language] = Encoding.UTF8.GetString(utf8);
        Forget();
    }

    public bool Has(string key) => Has(key, _language);

    public bool Has(string key, string language) => TableOf(language).ContainsKey(key);

    /// <summary>A key without a text stands for itself.</summary>
    public string Get(string key) => Get(key, _language);

    public string Get(string key, string language)
    {
        if (TableOf(language).TryGetValue(key, out string? text))
        {
            return text;
        }

        if (key.Length > 0 && _reported.Add(key))
        {
            Log.Warning("text missing", ("key", key), ("language", language));
        }

        return key;
    }

    /// <summary>The text with values in place of "{0}", "{1}" and so on.</summary>
    public string Format(string key, params ReadOnlySpan<object?> values)
    {
        string text = Get(key);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            if (_reported.Add(key))
            {
                Log.Error("text has a place for a value that doesn't exist", ("key", key), ("language", _language), ("text", text));
            }

            return text;
        }
    }

    private Dictionary<string, string> TableOf(string language)
    {
        if (!_languages.TryGetValue(language, out Dictionary<string, string>? table))
        {
            table = [];
            foreach ((string file, string content) in _files)
            {
                Collect(table, file, content, language);
            }

            if (_replaced.TryGetValue(language, out string? replaced))
            {
                Collect(table, $"replaced texts of {language}", replaced, language);
            }

            _languages[language] = table;
        }

        return table;
    }

    private static void Collect(Dictionary<string, string> texts, string file, string content, string language)
    {
        foreach (TextLine line in TextFile.Read(file, content, language))
        {
            texts[line.Key] = line.Text;
        }
    }

    private void Forget()
    {
        _languages.Clear();
        Change();
    }

    private void Change()
    {
        _reported.Clear();
        Version++;
        Guard.Run("following the texts", Changed);
    }
}
