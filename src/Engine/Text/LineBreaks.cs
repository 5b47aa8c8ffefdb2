namespace Engine.Text;

/// <summary>Where a line may end, in all scripts that the game is written in.</summary>
internal static class LineBreaks
{
    private const char ZeroWidthSpace = '\u200B';

    private const string NeverFirst = "、。，．：；！？）］｝〉》」』】〕…‥・ー々〜～％!?,.:;)]}%"
        + "ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ”’";

    private const string NeverLast = "（［｛〈《「『【〔([{“‘";

    // Thai words stand without blanks between them. A vowel that is written before its syllable always
    // begins one, and a few signs always end one. Texts may say more by a zero width space.
    private const string ThaiFirst = "เแโใไ";
    private const string ThaiLast = "ะๆฯ";

    public static bool IsBlank(char c) => c is ' ' or '\t' or '\u3000' or ZeroWidthSpace;

    public static bool MayBreak(char before, char after)
    {
        if (IsBlank(before))
        {
            return true;
        }

        if (IsBlank(after) || NeverFirst.Contains(after) || NeverLast.Contains(before))
        {
            return false;
        }

        if (before is '-' or '–' or '—')
        {
            return char.IsLetter(after);
        }

        if (IsThai(before) && IsThai(after))
        {
            return !ThaiFirst.Contains(before) && (ThaiFirst.Contains(after) || (ThaiLast.Contains(before) && char.IsLetter(after)));
        }

        return IsIdeographic(before) || IsIdeographic(after);
    }

    private static bool IsThai(char c) => c is >= '\u0E00' and <= '\u0E7F';

    /// <summary>Chinese signs and kana. Korean stands with blanks between its words.</summary>
    private static bool IsIdeographic(char c) => c is (>= '\u3000' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
}
