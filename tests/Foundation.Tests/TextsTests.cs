/*
 * Checks that Texts reads a file of keys with indented translations, swaps texts while running and
 * survives damaged input. A lookup uses the language that is set unless another is named, and what
 * can't be found or formatted comes back as it is.
 */
using Engine.Tests;

namespace Foundation.Tests;

public sealed class TextsTests
{
    /// <summary>
    /// In this raw string \n is a backslash and a letter. Reading the file must turn it into a line
    /// break.
    /// </summary>
    private const string File = """
        // What a stage says.
        Stage {0}, ready?
          English: Stage {0}:\nready?
          German: Level {0}: bereit?
        """;

    [Fact]
    public void TextsAreFoundInTheLanguageAndCanBeReplaced()
    {
        var texts = new Texts();
        texts.Add("a.txt", File);
        Assert.Equal("Stage 3:\nready?", texts.Format("Stage {0}, ready?", 3));
        Assert.Equal("Level {0}: bereit?", texts.Get("Stage {0}, ready?", "German"));

        int changes = 0;
        texts.Changed += () => changes++;
        texts.Language = "German";
        // The replacement comes as UTF-8 bytes and may begin with a byte order mark.
        texts.Replace("German", "\uFEFFStage {0}, ready?\n  German: Neu\n"u8);

        Assert.Equal("Neu", texts.Get("Stage {0}, ready?"));
        // One change is the language, the other the replaced texts.
        Assert.Equal(2, changes);
    }

    [Fact]
    public void WhatIsWrongShowsAndIsLoggedOnce()
    {
        List<LogEntry> log = TestLog.During(() =>
        {
            var texts = new Texts();
            texts.Add("bad.txt", "  English: lost\nKey\n  English text\nWrong\n  English: {1}\n");
            Assert.Equal("Missing", texts.Get("Missing"));
            Assert.Equal("Missing", texts.Get("Missing"));
            Assert.Equal("{1}", texts.Format("Wrong", 1));
            Assert.Equal("{1}", texts.Format("Wrong", 1));
        });

        // Lines count from 1. The first has a translation before any key, the third has no colon.
        Assert.Equal([1, 3], log.Where(entry => entry.Event == "text file damaged").Select(entry => entry.Values.First(value => value.Name == "line").Value));
        Assert.Single(log, entry => entry.Event == "text missing");
        // The text asks for argument 1 but only argument 0 is given. Formatting it twice must log
        // it once.
        Assert.Single(log, entry => entry.Event.Contains("doesn't exist"));
    }
}
