namespace Engine.Text;

/// <summary>Where a line may end, in all scripts that the game is written in.</summary>
internal static class LineBreaks
{
    private const char ZeroWidthSpace = '\u200B';

    private const string NeverFirst = "、。，．：；！？）］｝〉》」』】〕…‥・ー々〜～％!?,.:;)]}%ๆฯ"
        + "ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ”’";

    private const string Pauses = "、。，：；！？…";

    private const string NeverLast = "（［｛〈《「『【〔([{“‘";

    // Where a Thai word isn't known, its vowels tell: some always begin a syllable, others always end one.
    private const string ThaiFirst = "เแโใไ";
    private const string ThaiLast = "ะๆฯ";

    public static bool IsBlank(char c) => c is ' ' or '\t' or '\u3000' or ZeroWidthSpace;

    /// <summary>Where words stand without blanks, a line best ends with a phrase: behind a comma or a stop, and in Thai at a blank that doesn't belong to a number.</summary>
    public static bool IsPause(ReadOnlySpan<char> before, char after) =>
        Pauses.Contains(before[^1]) || (WholeWords.IsThai(after) && before is [.., var last, ' '] && !char.IsAsciiDigit(last));

    public static bool MayBreak(char before, char after)
    {
        if (IsBlank(before))
        {
            // French sets a blank before "!" and "?", and a dash belongs to the words before it.
            return !NeverFirst.Contains(after) && after is not ('—' or '–');
        }

        if (IsBlank(after) || NeverFirst.Contains(after) || NeverLast.Contains(before))
        {
            return false;
        }

        if (before is '-' or '–' or '—')
        {
            // Behind a hyphen, small letters lean on the word before them: "garde-la", "что-то".
            return char.IsLetter(after) && !(before is '-' && char.IsLower(after));
        }

        if (WholeWords.IsThai(before) && WholeWords.IsThai(after))
        {
            return !ThaiFirst.Contains(before) && (ThaiFirst.Contains(after) || (ThaiLast.Contains(before) && char.IsLetter(after)));
        }

        return IsIdeographic(before) || IsIdeographic(after);
    }

    /// <summary>Chinese signs and kana. Korean stands with blanks between its words.</summary>
    private static bool IsIdeographic(char c) => c is (>= '\u3000' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
}
