/*
 * Checks how nodes are found, placed, drawn, hidden, destroyed and copied, and which calls their
 * components get on the way. Each test builds a small tree under the root of a fresh scene. Probe
 * writes down its lifecycle calls in order, while Fleeting and Failing misbehave on purpose, so
 * that the tests can see whether their neighbours still get what is due to them.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Tests.Scenes;

public class NodeTests
{
    private readonly TestScene _test = new();

    [Fact]
    public void ADirectChildIsFoundBeforeADeeperOneAndHiddenOnesCount()
    {
        Node deep = _test.Root.AddChild("A").AddChild("Name");
        Node direct = _test.Root.AddChild("Name");
        // Hidden and added after the deeper one, it still wins in the search from the root; the
        // scene's own search gives the deeper one.
        direct.Active = false;

        Assert.Same(direct, _test.Root.Find("Name"));
        Assert.Same(deep, _test.Root.Find("A/Name"));
        Assert.Same(deep, _test.Scene.Find("Name"));
        Assert.Null(_test.Root.Find("name"));

        Node near = _test.Root.AddChild("B");
        near.AddChild("C").AddChild("Name");
        Node nearer = near.AddChild("Name");
        Assert.Same(nearer, near.Find("Name"));
        // The root's own child Name and A/Name have no D, so the search must go on past the first
        // nodes that fit the beginning of the path.
        Assert.Same(nearer.AddChild("D"), _test.Root.Find("Name/D"));
    }

    [Fact]
    public void WorldPlacesFollowParentsAlsoHiddenOnes()
    {
        Node parent = _test.Root.AddChild("parent");
        Node child = parent.AddChild("child");
        child.Position = new Vector3(10, 0, 0);
        Assert.Equal(new Vector3(10, 0, 0), child.WorldPosition);

        parent.Active = false;
        parent.Position = new Vector3(5, 5, 0);
        parent.Scale = new Vector3(2);
        parent.Angle = 90;
        // The child's 10 is doubled to 20, turned by 90 degrees onto Y and moved by (5, 5), which
        // gives (5, 25). The parent was hidden while it was changed, so hidden nodes must pass on
        // their changes too.
        Near(new Vector3(5, 25, 0), child.WorldPosition);
        Assert.Equal(90, parent.Angle, 3f);

        child.SetParent(_test.Root, keepWorld: true);
        Near(new Vector3(5, 25, 0), child.Position);
        Near(new Vector3(2), child.Scale);
    }

    [Fact]
    public void DrawingBlendsWhatMovedInTheLastTickAndNothingThatJumped()
    {
        Node node = _test.Root.AddChild("node");
        Node rider = node.AddChild("rider");
        _test.Tick();
        node.Position = new Vector3(10, 0, 0);
        // Halfway between 0, where the last tick left the node, and its present 10; the rider gets
        // this from its parent. After a tick without movement there is nothing left to blend.
        Assert.Equal(5, rider.Drawn(1, 0.5f).Translation.X);
        _test.Tick();
        Assert.Equal(10, rider.Drawn(2, 0.5f).Translation.X);

        node.Position = new Vector3(100, 0, 0);
        node.Jump();
        // Jump also covers what moves after it in the same tick: the node is drawn at 200, not
        // between 100 and 200.
        node.Position = new Vector3(200, 0, 0);
        Assert.Equal(200, rider.Drawn(3, 0.5f).Translation.X);
    }

    [Fact]
    public void ADestroyedObjectReadsAsNoneAndTicksNoMore()
    {
        Node node = _test.Root.AddChild("node");
        var probe = node.Add<Probe>();
        _test.Tick();
        node.Destroy();
        _test.Tick();

        Assert.False(node.Exists());
        Assert.False(probe.Exists());
        // Create and enable come from Add, start from the first tick just before its own tick. The
        // tick after Destroy adds nothing.
        Assert.Equal(["create", "enable", "start", "tick", "disable", "destroy"], probe.Calls);
    }

    [Fact]
    public void AHiddenComponentRestsAndStartsOnlyOnce()
    {
        Node node = _test.Root.AddChild("node");
        node.Active = false;
        var probe = node.Add<Probe>();
        _test.Tick();
        node.Active = true;
        _test.Tick();
        probe.Enabled = false;
        _test.Tick();
        probe.Enabled = true;
        _test.Tick();

        // Added while hidden, the component is only created; enable waits for the node to be
        // shown. Switching it off and on again brings a second enable but no second start.
        Assert.Equal(["create", "enable", "start", "tick", "disable", "enable", "tick"], probe.Calls);
    }

    [Fact]
    public void WhoLeavesWhenItIsShownHidesNobodyElse()
    {
        Node window = _test.Root.AddChild("window");
        window.Active = false;
        window.AddChild("fleeting").Add<Fleeting>();
        Node second = window.AddChild("second");
        // Added before the probe, so that it destroys the node before the probe's turn. The probe
        // is therefore never enabled and must not hear of a disable either.
        second.Add<Fleeting>();
        var probe = second.Add<Probe>();
        Node last = window.AddChild("last");
        // Two children take themselves out of the list while the window is showing its children;
        // the last one must not be skipped.
        window.Active = true;

        Assert.True(last.ActiveInTree);
        Assert.Single(window.Children);
        Assert.Equal(["create", "destroy"], probe.Calls);

        window.Copy().Destroy();
        window.DestroyChildren();
        Assert.Empty(window.Children);
    }

    [Fact]
    public void AFailingComponentDoesNotStopTheOthers()
    {
        // Added before the good one, which must get both ticks despite the exceptions.
        _test.Root.AddChild("bad").Add<Failing>();
        var probe = _test.Root.AddChild("good").Add<Probe>();
        _test.Tick(2);

        Assert.Equal(2, probe.Calls.Count(call => call == "tick"));
    }

    [Fact]
    public void ACopyHasThePresentFieldsAndLinksIntoItselfButNoListeners()
    {
        Node original = _test.Root.AddChild("original");
        Node inside = original.AddChild("inside");
        var probe = original.Add<Probe>();
        probe.Inside = inside;
        probe.Outside = _test.Root;
        probe.Numbers.Add(7);
        probe.Places.Add(new Place { At = inside });
        probe.Heard += () => { };
        original.Position = new Vector3(1, 2, 3);
        inside.Active = false;

        Node copy = original.Copy();
        Probe twin = copy.Get<Probe>()!;

        Assert.Equal(original.Position, copy.Position);
        // Links to nodes inside the copied tree lead to their copies, even from objects within a
        // list; links out of it stay as they are.
        Assert.Same(copy.Children[0], twin.Inside);
        Assert.Same(_test.Root, twin.Outside);
        Assert.Same(copy.Children[0], twin.Places[0].At);
        Assert.Same(inside, probe.Places[0].At);
        Assert.False(copy.Children[0].Active);
        Assert.True(twin.IsUnheard);
        twin.Numbers.Add(8);
        // The lists are separate: the 8 added to the twin doesn't reach the original.
        Assert.Equal([7], probe.Numbers);
        Assert.Equal(["create", "enable"], twin.Calls);
    }

    /// <summary>
    /// Turning and scaling leave rounding errors, so places are compared by distance.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} instead of {expected}");

    private sealed class Fleeting : Component
    {
        protected override void OnEnable() => Node.Destroy();
    }

    private sealed class Failing : Component
    {
        public override TickPhase Phase => TickPhase.Behaviour;

        protected override void OnTick() => throw new InvalidOperationException("on purpose");
    }

    private sealed class Place
    {
        public Node? At { get; init; }
    }

    private sealed class Probe : Component
    {
        /// <summary>
        /// Without this the twin would come with the calls of the original, and its own create and
        /// enable couldn't be told apart.
        /// </summary>
        [NotCopied]
        private readonly List<string> _calls = [];

        public event Action? Heard;

        public override TickPhase Phase => TickPhase.Behaviour;

        public List<string> Calls => _calls;

        public List<int> Numbers { get; } = [];

        public List<Place> Places { get; } = [];

        public Node? Inside { get; set; }

        public Node? Outside { get; set; }

        public bool IsUnheard => Heard is null;

        protected override void OnCreate() => _calls.Add("create");

        protected override void OnEnable() => _calls.Add("enable");

        protected override void OnDisable() => _calls.Add("disable");

        protected override void OnStart() => _calls.Add("start");

        protected override void OnTick() => _calls.Add("tick");

        protected override void OnDestroy() => _calls.Add("destroy");
    }
}
