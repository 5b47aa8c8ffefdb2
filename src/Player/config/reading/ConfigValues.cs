using Foundation;

namespace Game.Config;

/// <summary>
/// The values that the game takes out of a key/value file. Each one that is missing or makes no sense is
/// logged with its file and key and counts as nothing.
/// </summary>
internal sealed class ConfigValues(string file, string content)
{
    private readonly KeyValueText _text = KeyValueText.Parse(content);

    /// <summary>Everything taken so far was there and made sense.</summary>
    public bool Whole { get; private set; } = true;

    /// <summary>
    /// Takes values out of the downloaded file if there is one and it is whole, else out of the built-in one.
    /// </summary>
    public static void Take(string file, Action<ConfigValues> take)
    {
        foreach (string content in ConfigFiles.Candidates(file))
        {
            var values = new ConfigValues(file, content);
            take(values);
            if (values.Whole)
            {
                return;
            }
        }
    }

    public int Int(string key) => Parse(key, text => text.ToInt());

    /// <summary>A speed or a time, which can't be 0: pieces would never land.</summary>
    public float Positive(string key) => Parse(key, text => text.ToSingle() is > 0 and var value
        ? value
        : throw new FormatException("not above 0"));

    public int[] Ints(string key) => Parse(key, CapsConfig.ParseStringToIntArray) ?? [];

    public float[] Floats(string key) => Parse(key, text => text.Split(',').Select(piece => piece.ToSingle()).ToArray()) ?? [];

    public T? Parse<T>(string key, Func<string, T> parse)
    {
        string text = _text.GetStringValue(key);
        try
        {
            return text.Length > 0 ? parse(text) : throw new FormatException("missing");
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
        {
            Whole = false;
            Log.Error("Configuration value", ("file", file), ("key", key), ("value", text), ("fault", exception.Message));
            return default;
        }
    }

    /// <summary>A value that may be missing, but not senseless.</summary>
    public T? IfThere<T>(string key, Func<string, T> parse) => _text.Has(key) ? Parse(key, parse) : default;

    /// <summary>A text that may be missing.</summary>
    public string Optional(string key) => _text.GetStringValue(key);
}
