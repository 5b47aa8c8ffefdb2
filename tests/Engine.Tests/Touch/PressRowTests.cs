/*
 * Checks which presses are ignored when something new appears under a finger that keeps tapping
 * one spot. The constructor taps the probe _first, which starts such a row, and Replace then puts
 * another probe in front of it at the same place. Tests compare the calls of the probes with what
 * the whole screen heard, and they let ticks pass to make a pause of half a second or less. A tap
 * costs two ticks of its own, one for the press and one for the release.
 */
using Engine.Touch;

namespace Engine.Tests.Touch;

/// <summary>What a hurried finger hits while the screen changes under it.</summary>
public sealed class PressRowTests
{
    private const int HalfASecond = 25;

    private readonly TouchScreen _screen = new();
    private readonly TouchProbe _first;
    private readonly List<string> _heard = [];

    public PressRowTests()
    {
        _first = _screen.Box("First").Add<TouchProbe>();
        _screen.Touches.TouchStart += _ => _heard.Add("start");
        // The point counts from the left edge of a screen 640 wide, so taking off 320 gives units
        // from the middle, as in the calls of the tests.
        _screen.Touches.Swipe += gesture => _heard.Add($"swipe:{gesture.Point.X - 320:0}");
        _screen.Touches.SimpleTap += _ => _heard.Add("tap");
        _screen.Tap(0, 0);
        // Only _heard is emptied. The calls of _first keep this tap, so one press let-go click
        // there means that no later press arrived.
        _heard.Clear();
    }

    [Fact]
    public void WhatHasComeUpUnderTheFingerTakesNoPressUntilItPauses()
    {
        TouchProbe next = Replace();
        for (int press = 0; press < 4; press++)
        {
            // Each round waits 22 ticks, just short of the pause. Four rounds last far longer than
            // 25 ticks together, so an ignored press must start the wait anew.
            _screen.Tick(HalfASecond - 3);
            Assert.Contains("not yet", _screen.Touches.ReachOf(next.Node).Obstacle);
            _screen.Tap(press * 10, 0);
        }

        Assert.Equal(("", ""), (next.Calls, string.Join(' ', _heard)));

        _screen.Tick(HalfASecond);
        Assert.True(_screen.Touches.ReachOf(next.Node).Possible);
        _screen.Tap(0, 0);
        Assert.Equal(("press let-go click", "start tap"), (next.Calls, string.Join(' ', _heard)));
    }

    [Fact]
    public void TheSameThingTakesEveryPressAndNothingIsOneThingToo()
    {
        _screen.Tap(0, 0);
        Assert.Equal("press let-go click press let-go click", _first.Calls);

        _screen.Tap(200, 0);
        _screen.Tap(200, 0);
        Assert.Equal("start tap start tap start tap", string.Join(' ', _heard));
    }

    [Theory]
    [InlineData("shown again")]
    [InlineData("the next row")]
    public void TheSameObjectCanStandForSomethingElse(string change)
    {
        if (change == "shown again")
        {
            _first.Node.Active = false;
            _first.Node.Active = true;
        }
        else
        {
            TouchSubject.Set(_screen.Root, "row 2");
        }

        _screen.Tap(0, 0);
        Assert.Equal("press let-go click", _first.Calls);

        // In the second case this is the value it already has. After the pause the press is taken
        // in both cases.
        TouchSubject.Set(_screen.Root, "row 2");
        _screen.Tick(HalfASecond);
        _screen.Tap(0, 0);
        Assert.Equal("press let-go click press let-go click", _first.Calls);
    }

    [Fact]
    public void APressElsewhereIsTakenAndEndsTheRow()
    {
        TouchProbe next = Replace(size: 300);
        // The same object lies here too, but 45 units away counts as another spot, whereas the 30
        // units reached in the first test do not.
        _screen.Tap(45, 0);
        _screen.Tap(0, 0);
        Assert.Equal("press let-go click press let-go click", next.Calls);
    }

    [Fact]
    public void ASwipeFromTheSpotIsMeantAndPressesNothing()
    {
        TouchProbe next = Replace();
        var drag = _screen.Root.Add<DragProbe>();
        _screen.Press(0, 0);
        _screen.Move(8, 0);
        // The start is held back until the finger has moved far enough to show that a swipe is
        // meant.
        Assert.Empty(_heard);

        _screen.Move(60, 0);
        _screen.Release(70, 0);
        Assert.Equal(("", "hold drag:60,0 drag:70,0 let-go", "start swipe:60 swipe:70"), (next.Calls, drag.Calls, string.Join(' ', _heard)));

        _screen.Tap(0, 0);
        Assert.Equal("press let-go click", next.Calls);
    }

    [Fact]
    public void WhatOnlyLeadsOnTakesEveryPressButNotForWhatFollowsIt()
    {
        TouchProbe speech = Replace();
        speech.LeadsOn = true;
        _screen.Tap(0, 0);
        _screen.Tap(0, 0);
        Assert.Equal("press let-go click press let-go click", speech.Calls);

        // This uncovers _first, whose single click is still the one from the constructor.
        speech.Node.Destroy();
        _screen.Tap(0, 0);
        Assert.Equal("press let-go click", _first.Calls);
    }

    [Fact]
    public void ARowOfPressesClosesOneWindowAfterAnotherButADoubleClickOnlyOne()
    {
        _first.Closes = true;
        _screen.Tick(HalfASecond);
        _screen.Tap(0, 0);
        TouchProbe next = Replace();
        next.Closes = true;
        _screen.Tick(HalfASecond / 2);
        _screen.Tap(0, 0);
        Assert.Equal("", next.Calls);

        // Between two things that close, the ignored press does not start the wait anew: 12 ticks,
        // a tap and 12 more are enough.
        _screen.Tick(HalfASecond / 2);
        _screen.Tap(0, 0);
        Assert.Equal("press let-go click", next.Calls);

        TouchProbe price = Replace();
        _screen.Tick(HalfASecond - 3);
        _screen.Tap(0, 0);
        // The price does not close, so here the ignored press does restart the wait, and 22 ticks
        // after it are too few.
        _screen.Tick(HalfASecond - 3);
        _screen.Tap(0, 0);
        Assert.Equal(("", "press let-go click"), (price.Calls, next.Calls));
    }

    private TouchProbe Replace(float size = 100) => _screen.Box("Next", depth: 5, size: size).Add<TouchProbe>();
}
