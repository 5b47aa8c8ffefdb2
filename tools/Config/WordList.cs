using System.Text.RegularExpressions;
using Foundation;

namespace Tools.Config;

/// <summary>
/// What things are called in each language, so that one thing has one name. Translators write it like a text file: a
/// language, and below it for each thing "heart: Herz; never Leben*, Lebenspunkt (but StoryOfMyLife, Lesson*)".
/// </summary>
public sealed partial class WordList
{
    private const char AnyEnding = '*';
    private const int LastCyrillicLetter = 0x52F;

    private readonly List<Entry> _entries = [];

    public WordList(string file, string content)
    {
        foreach (TextLine line in TextFile.Read(file, content))
        {
            if (Ruling().Match(line.Text) is { Success: true } ruling)
            {
                string[] exceptions = ruling.Groups["but"].Value.Split(", ", StringSplitOptions.RemoveEmptyEntries);
                _entries.Add(new Entry(line.Key, ruling.Groups["name"].Value, [.. ruling.Groups["never"].Value.Split(", ").Select(Pattern)], exceptions));
            }
        }
    }

    /// <summary>A line for each word that a text may not use.</summary>
    public IEnumerable<string> FaultsIn(IEnumerable<TextLine> texts) =>
        from text in texts
        from entry in _entries
        where entry.Language == text.Language && !Array.Exists(entry.Exceptions, key => Covers(key, text.Key))
        from word in entry.Never
        let found = word.Match(text.Text)
        where found.Success
        select $"{text.Key}, {text.Language}: \"{found.Value}\" is ruled out. Say: {entry.Name}";

    /// <summary>A word with a capital, as a German noun, is only found with one. Thai and East Asian words have no ends to be found by.</summary>
    private static Regex Pattern(string word)
    {
        string letters = word.TrimEnd(AnyEnding);
        string found = Regex.Escape(letters);
        if (char.IsUpper(letters[0]))
        {
            found = $"(?:{found}|{Regex.Escape(letters.ToUpperInvariant())})";
        }

        if (letters[0] <= LastCyrillicLetter)
        {
            found = $@"(?<!\w){found}{(word.EndsWith(AnyEnding) ? "" : @"(?!\w)")}";
        }

        return new Regex(found, char.IsUpper(letters[0]) ? RegexOptions.None : RegexOptions.IgnoreCase);
    }

    private static bool Covers(string exception, string key) =>
        exception.EndsWith(AnyEnding) ? key.StartsWith(exception.TrimEnd(AnyEnding), StringComparison.Ordinal) : key == exception;

    [GeneratedRegex(@"^(?<name>.*?); never (?<never>.*?)(?: \(but (?<but>.*)\))?$")]
    private static partial Regex Ruling();

    private sealed record Entry(string Language, string Name, Regex[] Never, string[] Exceptions);
}
