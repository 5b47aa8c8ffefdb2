using Engine;
using Engine.Device;
using Engine.Text;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Tests.App;

public sealed class ScriptedRunTests : TestGame
{
    private const string WayToTheStage = """
        save StageAvailableCount 7
        save Coins 120
        until window UILogin
        expect profile.coins 120
        wait 1.5
        expect windows.UILogin.buttons.0 PlayBtn
        click PlayBtn
        until window UIStageStandIn 5
        expect state Game
        expect windows.UIStageStandIn.texts.1 7
        click WonBtn
        until gone UIStageStandIn
        until rest
        expect profile.stage 8
        open UIMessageBox
        until rest
        expect windows.UIMessageBox.state Show
        click MidBtn
        until gone UIMessageBox
        size 1280x800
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
    [InlineData("until window UIRetry 1", "line 1: until window UIRetry 1: UIRetry is Hide")]
    [InlineData("until window UILogin\n\nexpect flow Map", "line 3: expect flow Map: it is LoginScreen")]
    [InlineData("open UISetting", "line 1: open UISetting: the game still loads")]
    [InlineData("until moon", "line 1: until moon: nobody can wait for 'moon'; there are window, gone and rest")]
    public void AFailureNamesItsLineAndWhatWasThere(string script, string expected)
    {
        Run(script + "\nsave StageAvailableCount 2", out string? failure);

        Assert.Equal(expected, failure);
    }

    /// <summary>The scripts that also play the finished program.</summary>
    [Fact]
    public void TheGameCanBePlayedByScripts()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(ConfigFiles.ContentFolder, "../tests/scripts"), "*.txt"))
        {
            Run(File.ReadAllText(file), out string? failure);
            Assert.True(failure is null, $"{file}: {failure}");
        }
    }

    private string Run(string script, out string? failure)
    {
        string log = Path.Combine(Folder, "log");
        var screen = new DesignScreen();
        var services = new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Screen = screen,
            Pictures = BuiltContent.LoadPictures(),
            Texts = Texts.Load(Path.Combine(ConfigFiles.ContentFolder, "Texts")),
        };
        using (var run = new ScriptedRun(new ScriptedRunOptions { Script = script, LogFile = log, Seed = 5, ShotsFolder = Folder }, services, new NoWindow(screen)))
        {
            while (!run.Ended)
            {
                run.Loop.Tick();
            }

            failure = run.Failure;
        }

        return File.ReadAllText(log);
    }
}
