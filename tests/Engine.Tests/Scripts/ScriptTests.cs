/*
 * Runs small scripts against a simulated touch screen and checks the clicks, the clock and the
 * wording of failures. Run connects a script with its commands and hands its Tick to the loop as
 * input, so each tick of the screen also moves the script on. Finish then ticks until the script
 * has ended.
 */
using System.Text.Json.Nodes;
using Engine.Device;
using Engine.Scenes;
using Engine.Scripts;
using Engine.Tests.Touch;
using Engine.Ui;
using Foundation;

namespace Engine.Tests.Scripts;

public sealed class ScriptTests
{
    private readonly TouchScreen _screen = new();
    private readonly Dump _dump = new();
    private int _clicks;

    [Fact]
    public void ClicksWaitUntilAFingerCanReachTheButton()
    {
        AddButton("Play");
        Node cover = _screen.Box("Cover", depth: 10, size: 300);

        // The click must neither go through the cover nor give up within these 100 ticks.
        Script script = Run("click Play", ticksBefore: 100);
        Assert.Equal(0, _clicks);
        cover.Active = false;
        Finish(script);

        Assert.Null(script.Failure);
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData("click Play", "line 1: click Play: Root/Cover lies in front of it")]
    [InlineData("wait 0.1\n\nclick Away", "line 3: click Away: there is no button 'Away'")]
    [InlineData("click Play#2", "line 1: click Play#2: only 1 of that name are visible")]
    [InlineData("expect clicks.count 3", "line 1: expect clicks.count 3: it is 0")]
    [InlineData("expect clicks.size 3", "line 1: expect clicks.size 3: there is no 'clicks.size'")]
    [InlineData("# greet\nhello", "line 2: hello: there is no command 'hello'")]
    [InlineData("wait 0.1 # a moment\nclick Play#2 # the second", "line 2: click Play#2: only 1 of that name are visible")]
    [InlineData("fail", "line 1: fail: two lines")]
    [InlineData("film a.png", "line 1: film a.png: 'film' needs more behind it")]
    [InlineData("film a.png 0", "line 1: film a.png 0: a film needs some time")]
    [InlineData("wait -1", "line 1: wait -1: '-1' is no time between 0 and 86400 seconds")]
    [InlineData("wait NaN", "line 1: wait NaN: 'NaN' is no number")]
    [InlineData("clock +99999999d", "line 1: clock +99999999d: the calendar only goes from 1970 to 2999")]
    [InlineData("size 99999x9", "line 1: size 99999x9: '99999x9' is no size; write it like 640x1136, with sides from 1 to 8192")]
    [InlineData("shot ../a.png", "line 1: shot ../a.png: '../a.png' is no plain file name")]
    public void AFailureNamesItsLineAndWhatWasThere(string content, string expected)
    {
        AddButton("Play");
        _screen.Box("Cover", depth: 10, size: 300);

        Script script = Run(content);
        Finish(script);

        Assert.Equal(expected, script.Failure);
    }

    [Fact]
    public void TheCalendarMovesAndTheGameClockDoesNot()
    {
        Clock clock = _screen.Scene.Clock;
        DateTime before = clock.Utc;

        Finish(Run("clock +2d\nclock +4h\nclock -60m\nwait 1"));

        // 48 + 4 - 1 hours make 51. The calendar also runs on with the game clock, so the time
        // played is taken off first.
        Assert.Equal(TimeSpan.FromHours(51), clock.Utc - before - TimeSpan.FromSeconds(clock.TickTime));
        Assert.InRange(clock.TickTime, 1, 1.1);
    }

    private void AddButton(string name) => _screen.Box(name).Add<Button>().OnClick = () => _clicks++;

    private Script Run(string content, int ticksBefore = 0)
    {
        Scene scene = _screen.Scene;
        var script = new Script(content);
        // Reads the counter when asked, so that expect sees the clicks made up to then.
        _dump.Add("clicks", () => new JsonObject { ["count"] = _clicks });
        _ = new InputCommands(script, scene, (InputQueue)scene.Services.Input);
        _ = new RunCommands(script, _screen.Loop, scene.Clock, new NoWindow(scene.Services.Screen), _dump);
        script.Add("fail", _ => throw new InvalidOperationException("two\nlines"));
        _screen.Loop.Input = script.Tick;
        _screen.Tick(ticksBefore);
        return script;
    }

    private void Finish(Script script)
    {
        // The limit keeps a script that never ends from hanging the test; the caller's asserts
        // then see it unfinished.
        for (int left = 1000; !script.Ended && left > 0; left--)
        {
            _screen.Tick();
        }
    }
}
