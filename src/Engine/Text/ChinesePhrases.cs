namespace Engine.Text;

/// <summary>
/// Many Chinese words have a single sign, and a line that ends between two of those reads like one that ends
/// inside a word.
/// </summary>
internal static class ChinesePhrases
{
    /// <summary>They belong to the word before them: particles, and the places and times that follow a thing.</summary>
    private const string Endings = "的了吗嗎呢吧啊着著过過们們地得里裡上中后後前时時";

    /// <summary>Whether a line may begin with a word. A digit counts as one of a single sign.</summary>
    /// <param name="before">The length of the word before it; 0 for none.</param>
    public static bool Begins(ReadOnlySpan<char> word, int before) =>
        word.Length > 1 || (before != 1 && !Endings.Contains(word[0]));
}
