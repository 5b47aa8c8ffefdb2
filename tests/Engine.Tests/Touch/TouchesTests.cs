/*
 * Plays fingers and keys on a simulated screen and compares the order of calls at two levels: what
 * the touched object hears through TouchProbe or DragProbe, and what the events of Touches tell
 * about the screen as a whole. Listen notes those events in _heard. Handlers that throw are part
 * of the tests, since one failure must not keep the others from being called.
 */
using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Touch;

namespace Engine.Tests.Touch;

public sealed class TouchesTests
{
    private readonly TouchScreen _screen = new();
    private readonly List<string> _heard = [];

    [Fact]
    public void AClickNeedsTheFingerToComeDownAndLeaveOnTheSameThing()
    {
        var probe = _screen.Box("Thing").Add<TouchProbe>();
        _screen.Tap(0, 0);
        Assert.Equal("press let-go click", probe.Calls);

        probe = _screen.Box("Other", x: 200).Add<TouchProbe>();
        _screen.Press(200, 0);
        // The box ends at 250, so 300 is off it and 210 is on it. The finger is off when it
        // leaves, so there is no click.
        _screen.Move(300, 0);
        _screen.Move(210, 0);
        _screen.Move(300, 0);
        _screen.Release(300, 0);
        Assert.Equal("press off on off let-go", probe.Calls);
    }

    [Fact]
    public void WhatComesToLieInFrontWhileTheFingerIsDownPreventsTheClick()
    {
        var probe = _screen.Box("Thing").Add<TouchProbe>();
        _screen.Press(0, 0);
        // The finger does not move, but at the release the mask is what lies under it, so the
        // probe is let go without a click.
        _screen.Box("Mask", depth: 5);
        _screen.Release(0, 0);
        Assert.Equal("press let-go", probe.Calls);
    }

    [Fact]
    public void AFailingHandlerStopsNeitherTheOthersNorTheGesture()
    {
        Node node = _screen.Box("Thing");
        // Added first and throws on every call, so second proves that the rest of the node is
        // still reached.
        node.Add<TouchProbe>().Fails = true;
        var second = node.Add<TouchProbe>();
        _screen.Touches.SimpleTap += _ => throw new InvalidOperationException("a test's own failure");
        _screen.Touches.SimpleTap += _ => _heard.Add("tap");
        _screen.Tap(0, 0);

        Assert.Equal("press let-go click", second.Calls);
        Assert.Equal(["tap"], _heard);
    }

    [Fact]
    public void TheWholeScreenHearsReleaseBeforeTapAndASwipeInsteadOfATap()
    {
        Listen();
        _screen.Tap(5, 5);
        Assert.Equal(["start", "up", "tap"], _heard);

        _heard.Clear();
        _screen.Press(0, 0);
        // Four units are too few for a swipe. The move to 30 starts it and is told as its first
        // step, and a release at the place of the last move adds no step.
        _screen.Move(4, 0);
        _screen.Move(30, 0);
        _screen.Move(40, 0);
        _screen.Release(40, 0);
        Assert.Equal(["start", "swipe-start", "swipe", "swipe", "swipe-end", "up"], _heard);
        Assert.False(_screen.Touches.InProgress);
    }

    [Fact]
    public void AGestureTellsItsPlaceAndWhetherItTouchedAWidget()
    {
        Gesture last = default;
        _screen.Touches.SimpleTap += gesture => last = gesture;
        // Doubles the pixels per unit. The finger is 100 units from the left and the top, which is
        // pixel 200 each way, and the expected 2072 is 2272 - 200, counted from the bottom.
        _screen.Scene.Services.Screen.Resize(1280, 2272);
        _screen.Tap(-220, 468);
        Assert.Equal(new Gesture(0, new Vector2(200, 2072), new Vector2(100, 100), OverWidget: false), last);

        // What a press closes must not let the tap through to what lies behind.
        Node window = _screen.Box("Window");
        _screen.Press(0, 0);
        window.Active = false;
        _screen.Release(0, 0);
        Assert.True(last.OverWidget);

        // The window is hidden by now, so a press that begins here touches no widget.
        _screen.Press(0, 0, finger: 1);
        _screen.Release(0, 0, finger: 1);
        Assert.Equal((1, false), (last.Finger, last.OverWidget));
    }

    [Fact]
    public void DraggingMovesTheNearestThingThatCanAndPressesNothing()
    {
        // It sits on the root and near on the list inside it, so both could take a drag that
        // starts on the row, and the closer one has to win.
        var far = _screen.Root.Add<DragProbe>();
        Node list = _screen.Root.AddChild("List");
        var near = list.Add<DragProbe>();
        var row = _screen.Box("Row", parent: list).Add<TouchProbe>();

        _screen.Press(0, 0);
        // Too short to count as a drag, so the first place told is 20.
        _screen.Move(0, 5);
        _screen.Move(0, 20);
        _screen.Release(0, 25);
        Assert.Equal(("press let-go", "hold drag:0,20 drag:0,25 let-go", ""), (row.Calls, near.Calls, far.Calls));

        // Now far is asked instead. It is not moving, so the tap still clicks the row.
        near.CanDrag = false;
        _screen.Tap(0, 0);
        Assert.Equal("hold let-go", far.Calls);

        // OnHold now returns true, and the finger only stops what moves: the row gets neither
        // press nor click from this tap.
        far.Moves = true;
        _screen.Tap(0, 0);
        Assert.Equal("press let-go press let-go click", row.Calls);
    }

    [Fact]
    public void TheBackKeyActsOnceOnItsRelease()
    {
        _screen.Do(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
        Assert.False(_screen.Touches.BackKey);
        _screen.Do(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
        Assert.True(_screen.Touches.BackKey);
        _screen.Tick();
        Assert.False(_screen.Touches.BackKey);
        // A release without a press before it is not a back key.
        _screen.Do(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
        Assert.False(_screen.Touches.BackKey);
    }

    /// <summary>
    /// Called before the gesture, since it only hears what happens from then on.
    /// </summary>
    private void Listen()
    {
        Touches touches = _screen.Touches;
        touches.TouchStart += _ => _heard.Add("start");
        touches.SwipeStart += _ => _heard.Add("swipe-start");
        touches.Swipe += _ => _heard.Add("swipe");
        touches.SwipeEnd += _ => _heard.Add("swipe-end");
        touches.TouchUp += _ => _heard.Add("up");
        touches.SimpleTap += _ => _heard.Add("tap");
    }
}
