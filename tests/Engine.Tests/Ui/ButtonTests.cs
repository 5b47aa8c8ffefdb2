/*
 * Tests Button, Toggle and Slider through taps on a simulated screen, along with the way Show lets
 * one button shrink away before another grows in its place. Handlers write into _clicks, which
 * gives both the count and the order of calls. What a button looks like is read from the matrix
 * that Drawn returns, because its node keeps its own position while it sinks. Much depends on
 * ticks: Show works at once on a button that has not had a tick, and over several ticks
 * afterwards.
 */
using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Tests.Touch;
using Engine.Touch;
using Engine.Ui;

namespace Engine.Tests.Ui;

public sealed class ButtonTests
{
    private readonly TouchScreen _screen = new();
    private readonly List<string> _clicks = [];

    [Fact]
    public void AClickCallsTheLastHandlerAndAllWhoWantToKnow()
    {
        Button button = Add("Button");
        button.OnClick = () => _clicks.Add("old");
        // Assigning replaces the handler before it, while Clicked adds listeners, and these are
        // called after it.
        button.OnClick = () => _clicks.Add("new");
        button.Clicked += () => _clicks.Add("heard");
        _screen.Tap(0, 0);
        Assert.Equal(["new", "heard"], _clicks);

        // The failing handler must not keep Clicked from its listeners, hence the second heard.
        button.OnClick = () => throw new InvalidOperationException("a test's own failure");
        _screen.Tap(0, 0);
        Assert.Equal(["new", "heard", "heard"], _clicks);

        _screen.Box("Behind", depth: -1).Add<Button>().OnClick = () => _clicks.Add("behind");
        // Switched off, the button still lies in front, so the tap does not go through to the one
        // behind.
        button.Enabled = false;
        _screen.Tap(0, 0);
        Assert.Equal(3, _clicks.Count);
    }

    [Fact]
    public void ItSinksAtOnceStaysDownForAMomentAndComesUpWithoutMovingItsObject()
    {
        Button button = Add("Button");
        button.Target!.Thickness = 10;
        float rest = DrawnHeight(button);

        _screen.Press(0, 0);
        float pressed = DrawnHeight(button);
        Assert.True(pressed < rest - 5);
        Assert.Equal(0, button.Node.Position.Y);

        _screen.Release(0, 0);
        // No longer under the finger, yet it is drawn as low as before, so that even a short tap
        // can be seen.
        Assert.Equal(pressed, DrawnHeight(button));
        _screen.Tick(20);
        Assert.Equal(rest, DrawnHeight(button));

        _screen.Press(0, 0);
        // Hiding it in the middle of a press must not leave it sunk when it comes back.
        button.Node.Active = false;
        button.Node.Active = true;
        Assert.Equal(rest, DrawnHeight(button));
    }

    [Fact]
    public void ItIsLitWhileTheMouseRestsOnItAndNeverAfterAFinger()
    {
        Button button = Add("Button");
        // A move without a press is a resting mouse. After a press and release the light stays off
        // until the next move, as a finger leaves nothing resting there.
        _screen.Move(0, 20);
        Assert.True(LightAfterAWhile(button) > 0.9f);
        _screen.Press(0, 20);
        _screen.Release(0, 20);
        Assert.Equal(0, LightAfterAWhile(button));
        _screen.Move(0, 10);
        Assert.True(LightAfterAWhile(button) > 0.9f);
        _screen.Do(new InputEvent(InputKind.Leave));
        Assert.Equal(0, LightAfterAWhile(button));

        _screen.Move(0, 0);
        _screen.Tick(10);
        button.Enabled = false;
        // No tick has passed since it was switched off, so the light has to go at once and not
        // fade.
        Assert.Equal(0, button.Target!.Light);
    }

    [Fact]
    public void InAnOpenWindowOneGrowsWhenAnotherHasShrunkAwayAndTakesNoPressMeantForThat()
    {
        Button old = Add("Old");
        Button next = Add("Next");
        next.OnClick = () => _clicks.Add("next");
        // Before the first tick there is nothing to see shrink, so the object is inactive straight
        // away.
        next.Node.Show(false);
        Assert.False(next.Node.Active);

        _screen.Tick();
        old.Node.Show(false);
        next.Node.Show(true);
        // Lands while the old button is shrinking and the next has still to appear, so the
        // release, by then over the next one, must not click it.
        _screen.Press(0, 0);
        float before = DrawnSize(old);
        Assert.InRange(before, 0.5f, 1);
        for (int tick = 0; tick < 20; tick++)
        {
            // As long as the old one is there, the next is drawn at size zero, so the two are not
            // seen together.
            Assert.True(!old.Node.Active || DrawnSize(next) == 0);
            float size = DrawnSize(old.Node.Active ? old : next);
            // Limits the change from one tick to the next, which would catch a button that jumps
            // in or out.
            Assert.InRange(size - before, -0.4f, 0.4f);
            before = size;
            _screen.Tick();
        }

        _screen.Release(0, 0);
        Assert.Equal((1, false), (before, old.Node.Active));
        Assert.Empty(_clicks);

        _screen.Tick(25);
        _screen.Tap(0, 0);
        Assert.Equal(["next"], _clicks);
    }

    [Fact]
    public void OneThatTurnsRoundOnItsWayInOrOutGoesOnFromWhatCanBeSeenOfIt()
    {
        (Button old, Button next) = Exchange();
        // Long enough to be partly shrunk, but not gone.
        _screen.Tick(3);
        float left = DrawnSize(old);
        Assert.InRange(left, 0.2f, 0.8f);

        old.Node.Show(true);
        next.Node.Show(false);
        for (int tick = 0; tick < 20; tick++)
        {
            // The next one had not been seen yet when it was sent away, so it must not flash up.
            Assert.Equal(0, next.Node.Active ? DrawnSize(next) : 0);
            // It grows from the size it had, without dropping below it. The upper bound leaves
            // room for growing a little past full size.
            Assert.InRange(DrawnSize(old), left, 1.3f);
            _screen.Tick();
        }

        Assert.Equal((1, false), (DrawnSize(old), next.Node.Active));
    }

    [Fact]
    public void AnEagerFingerThatPressesOneWhileItGrowsGetsThereWithTheNextPress()
    {
        Button button = Add("Button");
        button.OnClick = () => _clicks.Add("button");
        button.Node.Show(false);
        _screen.Tick();
        button.Node.Show(true);
        // Still growing or just grown, so the tap is ignored. Ten ticks later a tap counts, less
        // than half a second after the first, so the ignored one did not start a new wait.
        _screen.Tick(12);
        _screen.Tap(0, 0);
        Assert.Empty(_clicks);

        _screen.Tick(10);
        _screen.Tap(0, 0);
        Assert.Equal(["button"], _clicks);
    }

    [Fact]
    public void AButtonIsWholeOrGoneWhenItsWindowOpensAgain()
    {
        (Button old, Button next) = Exchange();
        _screen.Tick(2);
        // Closing the window ends the exchange: the old button is gone and the next has its full
        // size.
        _screen.Root.Active = false;
        _screen.Root.Active = true;
        Assert.Equal((false, 1), (old.Node.Active, DrawnSize(next)));

        // No tick has passed since the window opened again, so both calls take effect at once, as
        // they do in a new window.
        next.Node.Show(false);
        old.Node.Show(true);
        Assert.Equal(("Old", 1), (_screen.Under(0, 0), DrawnSize(old)));
    }

    [Fact]
    public void GreyTakesTheColourFromEverythingOnItAndLeavesItUsable()
    {
        Button button = Add("Button");
        Sprite icon = _screen.Box("Icon", parent: button.Node, size: 20).Get<Sprite>()!;
        // Leaves the tap in the middle to the button's own collider, which the icon lies over.
        icon.Node.Get<BoxCollider>()!.Enabled = false;
        button.OnClick = () => _clicks.Add("click");
        button.Grey = true;
        _screen.Tap(0, 0);
        Assert.True(icon.Grey && button.Target!.Grey);
        Assert.Single(_clicks);

        button.Grey = false;
        Assert.False(icon.Grey);
    }

    [Fact]
    public void ASwitchTellsRealChangesOnlyAndNeverInsideAnotherHandler()
    {
        Toggle first = AddToggle("First", 0);
        Toggle second = AddToggle("Second", 200);
        first.Mark = first.Node.AddChild("Mark");
        first.OnChange = toggle =>
        {
            _clicks.Add($"{toggle.Node.Name} {toggle.Value}");
            // Set from inside a handler, so second changes its value without calling its own
            // OnChange.
            second.Value = toggle.Value;
        };
        second.OnChange = toggle => _clicks.Add($"{toggle.Node.Name} {toggle.Value}");

        _screen.Tap(0, 0);
        // Already true from the tap, so nothing is told.
        first.Value = true;
        Assert.Equal(["First True"], _clicks);
        Assert.True(second.Value && first.Mark.Active);

        // Tells nobody but still hides the mark. Second stays on, which is why the tap on it gives
        // False.
        first.SetSilently(false);
        _screen.Tap(200, 0);
        Assert.Equal(["First True", "Second False"], _clicks);
        Assert.False(first.Mark.Active);
    }

    [Fact]
    public void OfAGroupOfSwitchesOneIsOn()
    {
        Toggle[] tabs = [AddToggle("A", -200), AddToggle("B", 0), AddToggle("C", 200)];
        foreach (Toggle tab in tabs)
        {
            // The switches share this node as their group, which is what makes turning one on turn
            // the others off.
            tab.Group = _screen.Root;
            tab.OnChange = toggle => _clicks.Add($"{toggle.Node.Name} {toggle.Value}");
        }

        tabs[0].SetSilently(true);
        _screen.Tap(200, 0);
        // A second tap does not turn the chosen one off, so the group keeps one on. The first tap
        // told A False before C True.
        _screen.Tap(200, 0);
        Assert.Equal([false, false, true], tabs.Select(tab => tab.Value));
        Assert.Equal(["A False", "C True"], _clicks);
    }

    [Fact]
    public void ASliderFollowsTheFingerAndTellsWhatChanged()
    {
        Node node = _screen.Box("Slider", size: 200);
        var slider = node.Add<Slider>();
        slider.Head = node.AddChild("Head");
        slider.OnChange = value => _clicks.Add($"{value:0.00}");
        _screen.Press(-50, 0);
        // The slider runs from -100 to 100, so 50 is 0.75, and the height of the finger plays no
        // part. At 500 the value stops at 1, and the release there has nothing new to tell.
        _screen.Move(50, 40);
        _screen.Move(500, 0);
        _screen.Release(500, 0);
        Assert.Equal(["0.25", "0.75", "1.00"], _clicks);
        Assert.Equal(new Vector3(100, 0, 0), slider.Head.Position);

        // Setting it from code moves the fill and the head, half way being 0, but calls no
        // handler.
        slider.Value = 0.5f;
        Assert.Equal((0.5f, 0f), (node.Get<Sprite>()!.Fill, slider.Head.Position.X));
        Assert.Equal(3, _clicks.Count);
    }

    /// <summary>One button has just begun to take another's place.</summary>
    private (Button Old, Button Next) Exchange()
    {
        Button old = Add("Old");
        Button next = Add("Next");
        next.Node.Show(false);
        // Without this tick the two calls of Show below would take effect at once and there would
        // be no exchange to watch.
        _screen.Tick();
        old.Node.Show(false);
        next.Node.Show(true);
        return (old, next);
    }

    private Button Add(string name) => _screen.Box(name).Add<Button>();

    private float LightAfterAWhile(Button button)
    {
        // Ten ticks give the light time to fade in or out.
        _screen.Tick(10);
        return button.Target!.Light;
    }

    private Toggle AddToggle(string name, float x) => _screen.Box(name, x).Add<Toggle>();

    /// <summary>
    /// M11 is the scale along x, 1 at full size, as long as the button is not turned.
    /// </summary>
    private float DrawnSize(Button button) => button.Node.Drawn(++_frame, 1).M11;

    /// <summary>
    /// M42 is the shift along y, which shows the sinking that the node's own position leaves out.
    /// </summary>
    private float DrawnHeight(Button button) => button.Node.Drawn(++_frame, 1).M42;

    /// <summary>
    /// Goes up with each reading, so no two calls of Drawn in a test use the same frame number.
    /// </summary>
    private long _frame;
}
