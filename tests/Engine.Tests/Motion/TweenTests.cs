/*
 * Drives tweens of position, scale, rotation and named numbers tick by tick and checks the node's
 * values, the Enabled flag and the calls to Finished listeners. Tests either call Begin, which
 * starts at once from the node's present value, or take a resting tween from 10 to 30 from
 * Authored and start it themselves. With 0.02 s a tick, the usual duration of 0.2 s is ten ticks.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Engine.Tests.Motion;

public sealed class TweenTests
{
    private readonly TestScene _test = new();
    private readonly Node _node;

    public TweenTests() => _node = _test.Root.AddChild("Thing");

    private float X => _node.Position.X;

    [Fact]
    public void GoesFromHereToThereInItsTimeAndSwitchesItselfOff()
    {
        int ends = 0;
        TweenPosition tween = TweenPosition.Begin(_node, 0.2f, new Vector3(100, 0, 0));
        tween.Finished.Add(() => ends++);

        _test.Tick(5);
        Assert.Equal(50, X, 3);
        // Nine ticks in all, one short of the end, so the tween must still be on.
        _test.Tick(4);
        Assert.True(tween.Enabled);
        _test.Tick(1);
        Assert.Equal((100f, false, 1), (X, tween.Enabled, ends));
    }

    [Fact]
    public void PlaysBackFromWhereItIsAndTellsItsListenersThereToo()
    {
        int ends = 0;
        TweenPosition tween = TweenPosition.Begin(_node, 0.2f, new Vector3(100, 0, 0));
        tween.Finished.Add(() => ends++);
        _test.Tick(4);
        float turnedAt = X;

        tween.PlayBackward();
        Assert.Equal(turnedAt, X);
        _test.Tick(1);
        Assert.InRange(X, 1, turnedAt - 1);
        // Four ticks out need only four back; the fifth shows that it halts at the start instead
        // of running past it.
        _test.Tick(4);
        Assert.Equal((0f, false, 1), (X, tween.Enabled, ends));
    }

    [Fact]
    public void AResetAfterTurningBackwardStartsAtTheEnd()
    {
        TweenPosition tween = Authored();
        tween.PlayBackward();
        // Reset goes by the direction: backward it puts the node at To, forward at From.
        tween.Reset();
        Assert.Equal(30, X);
        _test.Tick(20);
        Assert.Equal(10, X);

        tween.Forward = true;
        tween.Reset();
        tween.PlayForward();
        Assert.Equal(10, X);
        _test.Tick(20);
        Assert.Equal(30, X);
    }

    [Fact]
    public void SettingTheStartMovesNothingUntilItPlays()
    {
        TweenPosition tween = Authored();
        _test.Tick(3);
        Assert.Equal(0, X);
        tween.PlayForward();
        // PlayForward applies From itself, without waiting for a tick.
        Assert.Equal(10, X);
    }

    [Fact]
    public void WaitsBeforeEachStart()
    {
        TweenPosition tween = Authored();
        tween.Delay = 0.1f;
        tween.PlayForward();
        _test.Tick(4);
        // The delay is five ticks, and until it is over the node keeps its own place of 0 rather
        // than jumping to From.
        Assert.Equal(0, X);
        _test.Tick(2);
        // One tick of movement after the wait: 20 in ten ticks makes 12.
        Assert.InRange(X, 10, 15);
        _test.Tick(10);
        Assert.Equal((30f, false), (X, tween.Enabled));

        tween.PlayBackward();
        _test.Tick(4);
        Assert.Equal(30, X);
    }

    [Fact]
    public void StandsStillWhileHiddenAndGoesOnWhenShown()
    {
        TweenPosition tween = Authored();
        tween.PlayForward();
        _test.Tick(5);
        float before = X;
        _node.Active = false;
        _test.Tick(50);
        Assert.Equal(before, X);
        _node.Active = true;
        _test.Tick(1);
        // The 50 hidden ticks must not count: one tick adds 2, whereas a run that had gone on
        // would be at its end.
        Assert.InRange(X, before + 0.1f, before + 3);
    }

    [Theory]
    [InlineData(PlayStyle.Loop, 12, 2)]
    [InlineData(PlayStyle.Loop, 1000, 0)]
    [InlineData(PlayStyle.PingPong, 12, 8)]
    [InlineData(PlayStyle.PingPong, 1020, 0)]
    [InlineData(PlayStyle.PingPong, 23, 3)]
    public void LoopsAndSwingsWithoutDrifting(PlayStyle style, int ticks, float tenths)
    {
        // Covers 1 a tick, so X can be read off the tick count. Loop after 12 ticks is 2 into its
        // second run; PingPong is 2 back from 10, at 8. PingPong repeats after 20 ticks, so 1020
        // ends at 0 and 23 at 3.
        TweenPosition tween = TweenPosition.Begin(_node, 0.2f, new Vector3(10, 0, 0));
        tween.Style = style;
        _test.Tick(ticks);
        Assert.Equal(tenths, X, 3);
        Assert.True(tween.Enabled);
    }

    [Fact]
    public void ListenersCanBeChangedInsideTheirOwnCall()
    {
        var calls = new List<string>();
        TweenPosition tween = Authored();
        tween.Finished.AddOnce(() => calls.Add("once"));
        tween.Finished.Add(() =>
        {
            calls.Add("first");
            // Set replaces the whole list during the call, so the third listener is dropped before
            // its turn. The run back, started here too, ends within the 30 ticks and reaches only
            // the new listener.
            tween.Finished.Set(() => calls.Add("second"));
            tween.PlayBackward();
        });
        tween.Finished.Add(() => calls.Add("taken out before its turn"));

        tween.PlayForward();
        _test.Tick(30);
        Assert.Equal(["once", "first", "second"], calls);
    }

    [Fact]
    public void AFailingListenerStopsNobody()
    {
        int ends = 0;
        TweenPosition tween = Authored();
        tween.Finished.Add(() => throw new InvalidOperationException("on purpose"));
        tween.Finished.Add(() => ends++);
        tween.PlayForward();
        _test.Tick(20);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void WithoutDurationItIsThereAtOnce()
    {
        // Begin applies the target itself; no tick is needed.
        TweenScale tween = TweenScale.Begin(_node, 0, new Vector3(2, 2, 1));
        Assert.Equal((2f, false), (_node.Scale.X, tween.Enabled));
    }

    [Fact]
    public void ACopyHasTheFieldsButNotTheRun()
    {
        int ends = 0;
        TweenPosition tween = Authored();
        tween.Finished.Add(() => ends++);
        tween.PlayForward();
        _test.Tick(3);

        TweenPosition copy = _node.Copy().Get<TweenPosition>()!;
        // Gone after 3 of its 10 ticks, the source can't finish any more, so a call counted in
        // ends could only come from the copy.
        _node.Destroy();
        _test.Tick(20);
        Assert.Equal((false, 0, 30f), (copy.Enabled, ends, copy.To.X));

        copy.PlayForward();
        Assert.Equal(10, copy.Node.Position.X);
    }

    [Fact]
    public void TurnsAsOftenAsItIsTold()
    {
        TweenRotation.Begin(_node, 1, new Vector3(0, 0, 720));
        float turned = 0;
        for (int i = 0; i < 50; i++)
        {
            float before = _node.Angle;
            _test.Tick();
            // Two whole turns end at the angle they began with, so the steps are summed. Adding
            // 720 before the remainder keeps a step over the wrap positive: from 350 to 4.4 is
            // -345.6, which becomes 14.4.
            turned += (_node.Angle - before + 720) % 360;
        }

        Assert.Equal(720, turned, 0);
    }

    [Fact]
    public void ChangesNumbersByName()
    {
        TweenPosition other = Authored();
        TweenValue.Begin(_node, "Position.Y", 0.1f, 5);
        TweenValue.Begin(_node, "scale", 0.1f, 3);
        // Names a property of another component on the same node; that tween is switched off, so
        // nothing but its Delay changes.
        TweenValue.Begin(_node, "TweenPosition.Delay", 0.1f, 3);
        _test.Tick(5);
        Assert.Equal((5f, new Vector3(3, 3, 1), 3f), (_node.Position.Y, _node.Scale, other.Delay));
    }

    [Fact]
    public void RunsWithoutGarbage()
    {
        for (int i = 0; i < 20; i++)
        {
            Node node = _test.Root.AddChild("Busy");
            TweenPosition.Begin(node, 0.3f, Vector3.One).Style = PlayStyle.PingPong;
            TweenRotation.Begin(node, 0.3f, Vector3.One).Style = PlayStyle.Loop;
            TweenValue.Begin(node, "Scale.X", 0.3f, 2).Style = PlayStyle.Loop;
        }

        // Two seconds hold more than six runs of 0.3 s, so turns and restarts have happened before
        // measuring.
        _test.Tick(100);
        Assert.Equal(0, Garbage.Of(() => _test.Tick(100)));
    }

    /// <summary>
    /// Switched off before its fields are set, so the node stays at 0 until a test starts the
    /// tween.
    /// </summary>
    private TweenPosition Authored()
    {
        var tween = _node.GetOrAdd<TweenPosition>();
        tween.Enabled = false;
        tween.From = new Vector3(10, 0, 0);
        tween.To = new Vector3(30, 0, 0);
        tween.Duration = 0.2f;
        return tween;
    }
}
