namespace Engine.Text;

/// <summary>Some Thai words read badly when a line parts them from their neighbour.</summary>
internal static class ThaiPhrases
{
    /// <summary>They close what was said, as "right?" and "do!".</summary>
    private static readonly string[] Particles = ["นะ", "เลย", "สิ", "ล่ะ", "ไหม", "หรอก", "เถอะ"];

    /// <summary>What is counted follows them.</summary>
    private static readonly string[] Numbers = ["หนึ่ง", "สอง", "สาม", "สี่", "ห้า"];

    /// <summary>Whether a line may begin with a word.</summary>
    /// <param name="before">The word before it; empty behind a blank.</param>
    public static bool Begins(ReadOnlySpan<char> word, ReadOnlySpan<char> before) =>
        before.IsEmpty || !(Contains(Particles, word) || Contains(Numbers, before));

    private static bool Contains(string[] words, ReadOnlySpan<char> word)
    {
        foreach (string each in words)
        {
            if (word.SequenceEqual(each))
            {
                return true;
            }
        }

        return false;
    }
}
