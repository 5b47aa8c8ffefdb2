using Engine.Scenes;

namespace Engine.Motion;

/// <summary>
/// How something comes into an open window, and leaves it. What takes the place of another thing grows once that has shrunk
/// away, and no press on it counts before it is there: that can only be meant for the other one.
/// </summary>
internal sealed class Entrance : Component
{
    private const int TicksToLeave = 5;
    private const int TicksToGrow = 12;

    private static readonly Curve Growth = NamedCurves.Get("Pop");

    [NotCopied]
    private int _tick;

    [NotCopied]
    private float _part;

    /// <summary>What could be seen of it when it set out: something between nothing and all if it turns round on its way.</summary>
    [NotCopied]
    private float _from;

    public Entrance() => Enabled = false;

    public override TickPhase Phase => TickPhase.Motion;

    /// <summary>It can still be seen, but is no longer there for a finger.</summary>
    [field: NotCopied]
    public bool Leaves { get; private set; }

    /// <summary>Whether an object is on its way in or out, alone or with all around it.</summary>
    public static bool IsUnderWay(Node? node) => node is not null && (node.Get<Entrance>() is { Running: true } || IsUnderWay(node.Parent));

    public void Show(bool shown)
    {
        if (shown == (Node.Active && !Leaves))
        {
            return;
        }

        _from = Running ? _part : Node.Active ? 1 : 0;
        Leaves = false;
        Enabled = false;
        bool isInSight = Node.Parent is { ActiveInTree: true, Jumped: false };
        Node.Active = shown || isInSight;
        if (isInSight)
        {
            Enabled = true;
            Leaves = !shown;
            _tick = shown && _from == 0 ? -TicksToLeave : 0;
            Grow();
        }
    }

    protected override void OnTick()
    {
        Scene.Stir();
        _tick++;
        Grow();
        Enabled = _tick < (Leaves ? TicksToLeave : TicksToGrow);
    }

    /// <summary>It has arrived, or all around it has gone too.</summary>
    protected override void OnDisable()
    {
        Enabled = false;
        Node.Grow(1);
        if (Leaves)
        {
            Leaves = Node.Active = false;
        }
    }

    private void Grow()
    {
        float way = (float)_tick / (Leaves ? TicksToLeave : TicksToGrow);
        _part = Leaves ? _from * (1 - (way * way)) : float.Lerp(_from, 1, Growth.Evaluate(way));
        Node.Grow(_part);
    }
}
