using System.Numerics;
using Engine.Scenes;
using Engine.Touch;

namespace Engine.Ui;

/// <summary>
/// Lets a finger or the mouse wheel move what lies in the clipping <see cref="Panel"/> of its object. The
/// object moves and its clip moves against it, so that the visible window stands still.
/// </summary>
public sealed class ScrollView : Component, IDragTarget
{
    /// <summary>How far a notch of the mouse wheel throws the content at first; gliding makes it twenty times that.</summary>
    private const float SpeedOfNotch = 5;

    /// <summary>Where the left top corner of the visible window stands at the start of the content.</summary>
    private Vector2? _start;

    [NotCopied]
    private ScrollAxis _x;

    [NotCopied]
    private ScrollAxis _y;

    [NotCopied]
    private Vector2 _finger;

    [NotCopied]
    private bool _held;

    [NotCopied]
    private int _seenTree = -1;

    public override TickPhase Phase => TickPhase.Behaviour;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Stays where it is, whatever a finger does.</summary>
    public bool Locked { get; set; }

    /// <summary>How far the visible window has moved over the content: to the right, and up.</summary>
    public Vector2 Offset
    {
        get => Corner - Start;
        set
        {
            Stop(value);
            Apply();
        }
    }

    bool IDragTarget.CanDrag
    {
        get
        {
            FindLimits();
            return !Locked && (_x.HasWay || _y.HasWay);
        }
    }

    private Panel Panel => Node.Get<Panel>() ?? throw new InvalidOperationException($"{Node} needs a panel to scroll");

    private Vector2 Corner => Bounds.OfClip(Panel).LeftTop;

    private Vector2 Start => _start ??= Corner;

    /// <summary>Back to the start of the content, at once.</summary>
    public void Reset()
    {
        Offset = Vector2.Zero;
        Node.Jump();
    }

    /// <summary>Goes to an offset at once, or as far towards it as there is content.</summary>
    public void JumpTo(Vector2 offset)
    {
        FindLimits();
        Offset = new Vector2(_x.Within(offset.X), _y.Within(offset.Y));
        Node.Jump();
    }

    /// <summary>The content has another length, though no object came or went.</summary>
    internal void ForgetLimits() => _seenTree = -1;

    bool IDragTarget.OnHold(Vector3 at)
    {
        bool moved = _x.IsSeenMoving || _y.IsSeenMoving;
        _held = true;
        _finger = OnWindow(at);
        Stop(Offset);
        return moved;
    }

    void IDragTarget.OnDrag(Vector3 at)
    {
        Vector2 finger = OnWindow(at);
        _x.Drag(_finger.X - finger.X);
        _y.Drag(_finger.Y - finger.Y);
        _finger = finger;
        Apply();
    }

    void IDragTarget.OnLetGo() => _held = false;

    void IDragTarget.OnWheel(float notches)
    {
        ref ScrollAxis axis = ref _y.HasWay ? ref _y : ref _x;
        float step = SpeedOfNotch * (_y.HasWay ? notches : -notches);
        axis.Speed = axis.Speed * step < 0 ? step : axis.Speed + step;
    }

    protected override void OnStart() => Stop(Offset);

    protected override void OnDisable() => _held = false;

    protected override void OnTick()
    {
        if (_held)
        {
            _x.Measure();
            _y.Measure();
            return;
        }

        if (_seenTree != Scene.TreeVersion)
        {
            FindLimits();
        }

        if (!Locked && (_x.Moves || _y.Moves))
        {
            _x.Fly();
            _y.Fly();
            Apply();
        }
    }

    private void Stop(Vector2 offset)
    {
        _x.Set(offset.X);
        _y.Set(offset.Y);
    }

    private void Apply()
    {
        Vector2 step = new Vector2(_x.Place, _y.Place) - Offset;
        Panel.ClipCenter += step;
        Node.Position -= new Vector3(step, 0) * Node.Scale;
    }

    /// <summary>A place in the world as seen from the middle of the visible window.</summary>
    private Vector2 OnWindow(Vector3 at)
    {
        Vector3 point = Node.ToLocal(at);
        return new Vector2(point.X, point.Y) - Panel.ClipCenter;
    }

    /// <summary>The content may end as far from the window's edge as it begins from the opposite one.</summary>
    private void FindLimits()
    {
        _seenTree = Scene.TreeVersion;
        Bounds content = Node.Get<ScrollList>()?.Whole ?? Bounds.Below(Node);
        Bounds window = Bounds.OfClip(Panel).MovedBy(-Offset);
        if (content.IsNone)
        {
            content = window;
        }

        Vector2 low = content.Min - window.Min;
        Vector2 high = content.Max - window.Max;
        _x.SetLimits(Horizontal ? Math.Min(0, low.X) : 0, Horizontal ? Math.Max(0, high.X + Math.Max(0, low.X)) : 0);
        _y.SetLimits(Vertical ? Math.Min(0, low.Y + Math.Min(0, high.Y)) : 0, Vertical ? Math.Max(0, high.Y) : 0);
    }
}
