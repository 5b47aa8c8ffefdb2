/*
 * Reads the text files together and lists the keys whose languages don't match the Language enum.
 */
using Foundation;
using Game.Config;

namespace Game.Tests.Content;

public sealed class TextTests : TestGame
{
    [Fact]
    public void EachTextStandsOnceInEachLanguage()
    {
        string[] languages = [.. Enum.GetNames<Language>().Order()];

        // Languages are sorted but not made distinct, so a key given twice in one language fails
        // just like a missing one.
        IEnumerable<string> faults = Directory.GetFiles(Path.Combine(ConfigFiles.ContentFolder, "Texts"))
            .SelectMany(file => TextFile.Read(file, File.ReadAllText(file)))
            .GroupBy(text => text.Key, text => text.Language)
            .Where(text => !text.Order().SequenceEqual(languages))
            .Select(text => $"{text.Key} {string.Join(' ', text)}");

        Assert.Empty(faults);
    }
}
