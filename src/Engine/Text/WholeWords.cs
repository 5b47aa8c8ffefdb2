namespace Engine.Text;

/// <summary>
/// The words of the game's Thai and Chinese texts, which the build has listed: both are written without blanks
/// between words, but a line may only end behind one.
/// </summary>
internal sealed class WholeWords
{
    public const string File = "WholeWords.txt";

    private readonly HashSet<string> _words;
    private readonly int _longest;

    public WholeWords(IEnumerable<string> words)
    {
        _words = [.. words];
        _longest = _words.Select(word => word.Length).DefaultIfEmpty().Max();
    }

    public static bool IsThai(char c) => c is >= '\u0E00' and <= '\u0E7F';

    public static bool IsChinese(char c) => c is >= '\u4E00' and <= '\u9FFF';

    /// <summary>The length of the longest word with which a text begins; 0 if none is known.</summary>
    public int LengthOfFirst(ReadOnlySpan<char> text)
    {
        HashSet<string>.AlternateLookup<ReadOnlySpan<char>> words = _words.GetAlternateLookup<ReadOnlySpan<char>>();
        int length = Math.Min(text.Length, _longest);
        while (length > 0 && !words.Contains(text[..length]))
        {
            length--;
        }

        return length;
    }
}
