using System.Collections;
using Engine.Scenes;
using Foundation;

namespace Engine.Tests.Loop;

public sealed class RoutinesTests
{
    private readonly TestScene _test = new();
    private readonly List<string> _done = [];

    [Fact]
    public void TheWorkOfATickHasItsOrder()
    {
        _test.Loop.Input = () => _done.Add("input");
        _test.Loop.FixedStep = () => _done.Add("fixed step");
        _test.Loop.Frame = () => _done.Add("frame");
        _test.Root.AddChild("Layout").Add<InLayout>().Done = _done;
        _test.Root.AddChild("Motion").Add<InMotion>().Done = _done;
        _test.Root.AddChild("Behaviour").Add<InBehaviour>().Done = _done;
        _test.Loop.Routines.Start(Routine());
        _test.Tick();

        Assert.Equal(["start", "input", "fixed step", "frame", "routine", "Behaviour", "Motion", "Layout", "end of frame"], _done);

        IEnumerator Routine()
        {
            _done.Add("start");
            yield return null;
            _done.Add("routine");
            yield return WaitForEndOfFrame.Instance;
            _done.Add("end of frame");
        }
    }

    [Fact]
    public void ARoutineWaitsForConditionsTasksAndOtherRoutines()
    {
        bool open = false;
        var task = new TaskCompletionSource();
        _test.Loop.Routines.Start(Outer());
        _test.Tick(3);
        Assert.Empty(_done);
        open = true;
        _test.Tick(3);
        Assert.Equal(["inner"], _done);
        task.SetResult();
        _test.Tick();
        Assert.Equal(["inner", "outer"], _done);

        IEnumerator Outer()
        {
            yield return Inner();
            yield return task.Task;
            _done.Add("outer");
        }

        IEnumerator Inner()
        {
            yield return () => open;
            _done.Add("inner");
        }
    }

    [Fact]
    public void AFailureEndsItsOwnRoutineAndNothingElse()
    {
        IEnumerator? stopped = null;
        _test.Loop.Routines.Start(Fail(() => throw new InvalidOperationException("a test's own failure")));
        _test.Loop.Routines.Start(Fail(null));
        stopped = _test.Loop.Routines.Start(StopItself());
        _test.Loop.Routines.Start(Last());
        _test.Tick(3);

        Assert.Equal(["once", "last"], _done);

        static IEnumerator Fail(Func<bool>? condition)
        {
            yield return condition;
            throw new InvalidOperationException("a test's own failure");
        }

        IEnumerator StopItself()
        {
            yield return null;
            _done.Add("once");
            _test.Loop.Routines.Stop(stopped!);
            yield return null;
            _done.Add("never");
        }

        IEnumerator Last()
        {
            yield return null;
            _done.Add("last");
        }
    }

    private abstract class Worker : Component
    {
        public List<string> Done { get; set; } = [];

        protected override void OnTick() => Done.Add(Phase.ToString());
    }

    private sealed class InBehaviour : Worker
    {
        public override TickPhase Phase => TickPhase.Behaviour;
    }

    private sealed class InMotion : Worker
    {
        public override TickPhase Phase => TickPhase.Motion;
    }

    private sealed class InLayout : Worker
    {
        public override TickPhase Phase => TickPhase.Layout;
    }
}
