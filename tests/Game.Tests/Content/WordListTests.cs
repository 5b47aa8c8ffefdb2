/*
 * Runs a small word list against single lines of text and compares the one fault, or none, with
 * the expected message.
 */
using Foundation;
using Tools.Config;

namespace Game.Tests.Content;

public sealed class WordListTests
{
    private const string Words = """
        // Only what stands behind "never" is looked for.
        German
          heart: Herz; never Leben*, Lebenspunkt (but Motto, Story*)
          pet: Tier
        Thailand
          press: กด; never แตะ
        """;

    /// <summary>
    /// "Leben*" also catches the start of "Lebensretter", though a colour tag splits the word,
    /// while "leben" and "Erleben" pass. Story7 is let off by the exception "Story*", and English
    /// has no rules in the list.
    /// </summary>
    [Theory]
    [InlineData("Full", "German", "Alle LEBEN sind da", "Full, German: \"LEBEN\" is ruled out. Say: Herz")]
    [InlineData("Full", "German", "Noch zwei [ff0000]Lebens[-]retter", "Full, German: \"Leben\" is ruled out. Say: Herz")]
    [InlineData("Full", "German", "Hier leben Tiere, am Erleben", null)]
    [InlineData("Full", "English", "Leben", null)]
    [InlineData("Motto", "German", "So ist das Leben", null)]
    [InlineData("Story7", "German", "Mein Leben!", null)]
    [InlineData("Go", "Thailand", "แล้วแตะที่นี่", "Go, Thailand: \"แตะ\" is ruled out. Say: กด")]
    public void AWordThatIsRuledOutIsNamedWithWhatToSayInstead(string key, string language, string text, string? fault) =>
        Assert.Equal(fault, new WordList("Words.txt", Words).FaultsIn([new TextLine(1, key, language, text)]).SingleOrDefault());
}
