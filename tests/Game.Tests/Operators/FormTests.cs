/*
 * Plays whole sessions of the game from text scripts, with one step to a line, and takes a null
 * from Run as success. One test goes through the terms window that stands before the first stage,
 * then counts lines in the log. The other fills in the contact form in two editions.
 */
using Game.App;
using Game.Config;

namespace Game.Tests.Operators;

public sealed class FormTests : ScriptedGame
{
    [Fact]
    public void OneEditionAsksForItsTermsBeforeTheFirstStage()
    {
        const string Script = """
            until window UIPrivacyPolicy
            click ButtonService
            click ButtonPrivacy
            key escape
            until window UIQuitConfirm
            click UIQuitConfirm/CancelBtn
            until gone UIQuitConfirm
            expect state Login
            click ButtonAccept
            until window UIGameHead
            until gone UIPrivacyPolicy
            expect try.stage 1
            """;
        var options = new ScriptedRunOptions { Script = Script, Edition = SkinName.Wrenmarsh, SaveFolder = Path.Combine(Folder, "save") };

        // Both runs share one options object, and with it the save folder, and the log is read
        // only after the second.
        Assert.Null(Run(options));
        Assert.Null(Run(options));

        string[] log = [.. Logged(Foundation.LogLevel.Info)];
        string[] words = ["c5nm2h", "g4tk7p", "https://wrenmarsh.example/terms", "https://wrenmarsh.example/privacy"];
        // Counts lines, not occurrences, in the order of the words: one line holds the first word,
        // and two hold each of the others.
        Assert.Equal([1, 2, 2, 2], words.Select(word => log.Count(line => line.Contains(word))));
    }

    /// <summary>
    /// Wrenmarsh answers the form without an email with a message box, so its extra steps close
    /// that, type an address and submit again. Tinselbay lets the same form through, so it adds
    /// none.
    /// </summary>
    [Theory]
    [InlineData(SkinName.Wrenmarsh, "until window UIMessageBox\nclick MidBtn\nuntil window UIContactUs\nclick InputEmail\ntype a@b\nclick ButtonSubmit")]
    [InlineData(SkinName.Tinselbay, "")]
    public void OnlyThereALetterNeedsEveryField(SkinName edition, string then) => Assert.Null(Run(new ScriptedRunOptions
    {
        Edition = edition,
        Script = $"""
            save StageAvailableCount 2
            until window UILogin
            open UIContactUs
            until window UIContactUs
            click InputName
            type Ada
            click InputContent
            type Hello
            click ButtonSubmit
            {then}
            until gone UIContactUs
            until gone UIMessageBox 1
            """,
    }));
}
