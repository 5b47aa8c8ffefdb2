namespace Engine.Text;

/// <summary>
/// Japanese has no blanks, and a short line reads best when it ends behind a word with its endings and particles.
/// Those are written in hiragana, so the change to another script tells where the next phrase begins.
/// </summary>
internal static class JapanesePhrases
{
    private const string Stops = "、。！？：；…〜～・）」』】!?:)";
    private const string Openers = "（「『【(";

    /// <summary>Polite prefixes, and the endings with which a word joins the next, as in 受け取る.</summary>
    private const string Joining = "おごきぎけげしちびみりれ";

    /// <summary>Behind these the words that follow may be in hiragana too.</summary>
    private static readonly string[] Particles = ["を", "には", "では", "から", "まで", "ると", "すと", "ときは", "となりで"];

    /// <summary>They lean on the word that follows, as in 木の実, a nut.</summary>
    private static readonly string[] Leaning = ["もう", "同じ", "木の"];

    /// <summary>These are particles only behind a word in another script.</summary>
    private const string ShortParticles = "はにので";

    /// <summary>What can still belong to a particle before it.</summary>
    private const string Endings = "はもにのがでとだかねよすしきさなみこらず";

    /// <summary>A loop, as the library's search for a range makes garbage until it is fully compiled.</summary>
    public static bool HasKana(ReadOnlySpan<char> text)
    {
        foreach (char c in text)
        {
            if (c is >= 'ぁ' and <= 'ヺ')
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether a phrase begins at a place, which is not the first.</summary>
    public static bool Begins(ReadOnlySpan<char> text, int place)
    {
        ReadOnlySpan<char> before = text[..place];
        char last = before[^1];
        if (LineBreaks.IsBlank(last) || Stops.Contains(last) || Openers.Contains(text[place]))
        {
            return true;
        }

        if (!IsHiragana(last) || EndsInOneOf(Leaning, before))
        {
            return false;
        }

        if (!IsHiragana(text[place]))
        {
            return !Joining.Contains(last);
        }

        return last == 'を' || (EndsInParticle(before) && !Endings.Contains(text[place]));
    }

    private static bool EndsInParticle(ReadOnlySpan<char> text) =>
        EndsInOneOf(Particles, text) || (text is [.., char word, char last] && ShortParticles.Contains(last) && !IsHiragana(word) && char.IsLetterOrDigit(word));

    private static bool EndsInOneOf(string[] words, ReadOnlySpan<char> text)
    {
        foreach (string word in words)
        {
            if (text.EndsWith(word))
            {
                return true;
            }
        }

        return false;
    }

    private static bool IsHiragana(char c) => c is >= 'ぁ' and <= 'ゖ';
}
