using Foundation;
using Game.BoardView;

namespace Game.Tests.App;

public sealed class ScriptedRunTests : ScriptedGame
{
    private const string WayToTheStage = """
        save AutoGenDevicesId the-same-device
        save StageAvailableCount 9
        save Coins 120
        stage 9 mechanics/jelly
        until window UILogin
        expect profile.coins 120
        wait 1.5
        expect windows.UILogin.buttons.0 PlayBtn
        enter
        until window UIGameHead 8
        expect state Game
        expect try.stage 9
        until rest
        key escape
        until map
        until rest
        open UIMessageBox
        until rest
        expect windows.UIMessageBox.state Show
        click MidBtn
        until gone UIMessageBox
        size 1280x800
        click MainBtn
        wait 0.5
        click SettingBtn
        until window UISetting 5
        """;

    [Fact]
    public void AScriptTakesTheSameCourseEachTime()
    {
        string first = Run(WayToTheStage, out string? failure);

        Assert.Null(failure);
        Assert.Equal(first, Run(WayToTheStage, out _));
    }

    [Theory]
    [InlineData("until window UISetting 1", "line 1: until window UISetting 1: UISetting is Hide")]
    [InlineData("until window UILogin\nopen UISetting\nuntil window UIQuitConfirm 1", "line 3: until window UIQuitConfirm 1: UIQuitConfirm is Hide, and UISetting is open")]
    [InlineData("until window UINope", "line 1: until window UINope: there is no window 'UINope'")]
    [InlineData("until gone UITypo", "line 1: until gone UITypo: there is no window 'UITypo'")]
    [InlineData("until rest\nopen UINope", "line 2: open UINope: there is no window 'UINope'")]
    [InlineData("wait 1\nsave", "line 2: save: 'save' needs more behind it")]
    [InlineData("allow", "line 1: allow: 'allow' needs more behind it")]
    [InlineData("until window UILogin\n\nexpect flow Map", "line 3: expect flow Map: it is LoginScreen")]
    [InlineData("open UISetting", "line 1: open UISetting: the game still loads")]
    [InlineData("price Hammer 30", "line 1: price Hammer 30: neither an item nor a pack that costs coins is called 'Hammer'")]
    public void AFailureNamesItsLineAndWhatWasThere(string script, string expected)
    {
        Run(script + "\nsave StageAvailableCount 2", out string? failure);

        Assert.Equal(expected, failure);
    }

    [Theory]
    [InlineData("", "line 1: wait 0.1: an error was logged: gears stuck: wheel 3")]
    [InlineData("allow wheel 4", "line 1: wait 0.1: an error was logged: gears stuck: wheel 3")]
    [InlineData("allow wheel 3", null)]
    [InlineData("allow stuck", null)]
    public void AnErrorFailsAScriptUnlessItWasAnnounced(string announcement, string? expected)
    {
        string? failure = Run(new() { Script = $"wait 0.1\n{announcement}" }, run => run.Loop.Frame += () => Log.Error("gears stuck", ("wheel", 3)));

        Assert.Equal(expected, failure);
    }

    [Fact]
    public void AWindowBehindTheLoadingScreenIsNotThereYet()
    {
        const string Script = """
            save StageAvailableCount 7
            stage 7 mechanics/jelly
            until window UILogin
            enter
            until window UIGameBackground
            until gone UILoading 0
            """;

        Assert.Null(Run(new() { Script = Script }));
    }

    [Fact]
    public void AScriptPlaysTheGalleryInPlaceOfTheGame()
    {
        Assert.Null(Run(new() { Script = "click HelpBtn", Gallery = "UISetting" }));
        Assert.StartsWith("before the first line: an error was logged", Run(new() { Script = "wait 1", Gallery = "Nope" }));
    }

    [Fact]
    public void AScriptWaitsForWhatAFeatureHasInMotion()
    {
        const string Script = """
            until move 1
            until rest
            until move 2
            until rest 0
            """;

        string? failure = Run(new() { Script = Script, Watch = WatchOrder.Read("mechanics/jelly", seed: 1, moves: null) });

        Assert.Equal("line 4: until rest 0: the board still moves", failure);
    }

    private string Run(string script, out string? failure)
    {
        string log = Path.Combine(Folder, "log");
        failure = Run(new() { Script = script, LogFile = log, Seed = 5 });
        return File.ReadAllText(log);
    }
}
