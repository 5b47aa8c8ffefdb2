using Foundation;
using Game.Config;

namespace Game.Social;

/// <summary>Finds the words of the list "BadWords" in a text, Chinese ones also with other signs strewn between their characters.</summary>
public sealed class FilterWord
{
    private const char IdeographicSpace = '\u3000';
    private const char FirstFullWidth = '\uFF01';
    private const char LastFullWidth = '\uFF5E';
    private const char LastLatin = '\u00FF';

    private readonly HashSet<string> _wordSet = [];
    private int _maxLength;

    /// <summary>Set by the worker after the words, which nobody reads before.</summary>
    private volatile bool _isRead;

    public FilterWord()
    {
        Only<FilterWord>.Set(this);
        new ConfigOperator("BadWords").ReadToList(Only<Workers>.Needed, words =>
        {
            LoadDictionary(words ?? []);
            _isRead = true;
        });
    }

    public static FilterWord? Instance => Only<FilterWord>.Instance;

    /// <summary>Loading waits for it.</summary>
    public static bool isInitFinished => Instance is { _isRead: true };

    /// <summary>In half width and lower case.</summary>
    public static string ToDBC(string input) => string.Concat(input.Select(character => character switch
    {
        IdeographicSpace => ' ',
        >= FirstFullWidth and <= LastFullWidth => (char)(character - FirstFullWidth + '!'),
        _ => character,
    })).ToLowerInvariant();

    public static bool isCHS(char character) => character is >= '\u4E00' and <= '\u9FA5';

    public static bool isNum(char character) => char.IsAsciiDigit(character);

    public static bool isAlphabet(char character) => char.IsAsciiLetter(character);

    public void LoadDictionary(List<string> badwords)
    {
        foreach (string word in badwords.Where(word => word.Length > 0))
        {
            _wordSet.Add(ToDBC(word));
            _maxLength = Math.Max(_maxLength, word.Length);
        }
    }

    /// <summary>True, in spite of its name, for a text without a bad word.</summary>
    public bool IsIllegal(string source) => !BadParts(source, source.Length).Any();

    /// <summary>True, in spite of its name, for a part that is no bad word.</summary>
    public bool IsIllegal(string source, int index, int length)
    {
        string part = source.Substring(index, length);
        if (part is [<= LastLatin, ..])
        {
            part = part.ToLowerInvariant();
        }

        return !_wordSet.Contains(part) && !_wordSet.Contains(string.Concat(part.Where(isCHS)));
    }

    public string ReplaceBadWord(string source, char replaceChar)
    {
        char[] copy = source.ToCharArray();
        foreach ((int index, int length) in BadParts(source, _maxLength))
        {
            Array.Fill(copy, replaceChar, index, length);
        }

        return new string(copy);
    }

    private IEnumerable<(int Index, int Length)> BadParts(string source, int longest) =>
        from index in Enumerable.Range(0, source.Length)
        from length in Enumerable.Range(1, Math.Min(longest, source.Length - index))
        where !IsIllegal(source, index, length)
        select (index, length);
}
