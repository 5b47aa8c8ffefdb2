using System.Globalization;
using System.Text;

namespace Foundation;

/// <summary>
/// The text form of configuration and stage files: one "key value" pair a line, "//" starts a comment.
/// Keeps the order of the lines, so that a file can be written back as a person left it.
/// </summary>
public sealed class KeyValueText
{
    private static readonly char[] Blanks = [' ', '\t'];

    private readonly OrderedDictionary<string, KeyValueItem> _items = [];

    /// <summary>Comment lines stand under the key "//" plus their line number.</summary>
    public IReadOnlyDictionary<string, KeyValueItem> Items => _items;

    public IEnumerable<string> Keys => _items.Keys.Where(key => !key.StartsWith("//", StringComparison.Ordinal));

    public static KeyValueText Parse(string content)
    {
        var text = new KeyValueText();
        text.Read(content, clearExist: true);
        return text;
    }

    /// <summary>The first line of a key wins; lines that aren't a pair are passed over.</summary>
    public void Read(string content, bool clearExist)
    {
        if (clearExist)
        {
            _items.Clear();
        }

        using var reader = new StringReader(content.TrimStart('\uFEFF'));
        for (int number = 0; reader.ReadLine() is { } line; number++)
        {
            ReadLine(line, number);
        }
    }

    public bool Has(string key) => _items.ContainsKey(key);

    public string GetStringValue(string key) => _items.TryGetValue(key, out KeyValueItem? item) ? item.Value : "";

    public int GetIntValue(string key) =>
        _items.TryGetValue(key, out KeyValueItem? item) ? int.Parse(item.Value, CultureInfo.InvariantCulture) : 0;

    public float GetFloatValue(string key) =>
        _items.TryGetValue(key, out KeyValueItem? item) ? float.Parse(item.Value, CultureInfo.InvariantCulture) : 0f;

    public bool GetBoolValue(string key) => _items.TryGetValue(key, out KeyValueItem? item) && bool.Parse(item.Value);

    /// <summary>Changes the value of a key, whose comment stays, or adds the key at the end.</summary>
    public void Write(string key, object? value)
    {
        string text = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        _items[key] = new KeyValueItem(text, _items.TryGetValue(key, out KeyValueItem? old) ? old.Description : "");
    }

    public void Remove(string key) => _items.Remove(key);

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach ((string key, KeyValueItem item) in _items)
        {
            text.Append(key.StartsWith("//", StringComparison.Ordinal) ? item.Description : $"{key}\t\t\t{item.Value}\t\t\t\t{item.Description}");
            text.Append('\n');
        }

        return text.ToString();
    }

    private void ReadLine(string line, int number)
    {
        if (line.StartsWith("//", StringComparison.Ordinal))
        {
            _items.TryAdd($"//{number}", new KeyValueItem("", line));
            return;
        }

        int comment = line.IndexOf("//", StringComparison.Ordinal);
        string description = comment < 0 ? "" : line[comment..];
        string[] pieces = (comment < 0 ? line : line[..comment]).Split(Blanks, StringSplitOptions.RemoveEmptyEntries);
        if (pieces.Length == 2)
        {
            _items.TryAdd(pieces[0], new KeyValueItem(pieces[1], description));
        }
    }
}
