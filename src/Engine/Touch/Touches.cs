using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Engine.Touch;

/// <summary>
/// Turns what the input device reports into touches; the mouse is a finger. What lies in front under the
/// first finger is pressed, clicked or dragged. Then every finger is told to those who listen to the whole
/// screen: the board, the map.
/// </summary>
public sealed class Touches
{
    private readonly List<InputEvent> _events = [];
    private readonly List<Finger> _fingers = [];
    private readonly Scene _scene;
    private readonly TouchMap _map;
    private readonly PressRow _row;
    private readonly EnterKey _enter;
    private BoxCollider? _pointed;
    private bool _points;
    private bool _backKeyDown;
    private long _backKeyTick = -1;
    private long _lastPress;

    internal Touches(Scene scene)
    {
        _scene = scene;
        _map = new TouchMap(scene);
        _row = new PressRow(scene.Clock);
        _enter = new EnterKey(_map, scene.Clock);
    }

    public event Action<Gesture>? TouchStart;

    public event Action<Gesture>? SwipeStart;

    /// <summary>Each time the finger moves on.</summary>
    public event Action<Gesture>? Swipe;

    public event Action<Gesture>? SwipeEnd;

    /// <summary>Comes before <see cref="SimpleTap"/>.</summary>
    public event Action<Gesture>? TouchUp;

    /// <summary>A finger has left the screen near the place where it came down, and hasn't been elsewhere.</summary>
    public event Action<Gesture>? SimpleTap;

    /// <summary>At least one finger is on the screen.</summary>
    public bool InProgress => _fingers.Count > 0;

    /// <summary>The tick since when nobody has pressed anything, be it with a finger or the Enter key, and whatever it hit.</summary>
    public long StillSince => InProgress ? _scene.Clock.Tick : _lastPress;

    /// <summary>Where the mouse was last seen, pressed or not, in design units from the left top corner.</summary>
    public Vector2? Pointer { get; private set; }

    /// <summary>True for the rest of the tick in which the back key was let go.</summary>
    public bool BackKey => _backKeyTick == _scene.Clock.Tick;

    /// <summary>Who gets what is typed. A press elsewhere or the back key takes the keyboard away.</summary>
    public IKeyTarget? Keyboard
    {
        get;
        set
        {
            if (field != value)
            {
                IKeyTarget? before = field;
                field = value;
                before?.OnKeyboard(false);
                value?.OnKeyboard(true);
            }
        }
    }

    /// <summary>The last finger clicked nothing: it came too soon, or what it pressed had moved away when it left.</summary>
    internal bool LastMissed { get; private set; }

    private DesignScreen Screen => _scene.Services.Screen;

    /// <summary>Deals with all input since the last tick.</summary>
    public void Update()
    {
        _events.Clear();
        _scene.Services.Input.Read(_events);
        foreach (InputEvent input in _events)
        {
            Guard.Run("input", () => Take(input));
        }

        if (_events.Count > 0)
        {
            PointAt(_points && Pointer is { } pointer ? Under(pointer)?.Collider : null);
        }
    }

    /// <summary>What a finger at a point would reach, in design units from the left top corner.</summary>
    public TouchHit? Under(Vector2 point)
    {
        _map.Refresh();
        return _map.Find(point);
    }

    /// <summary>Whether and where a finger could press an object now, or what is in the way.</summary>
    public Reach ReachOf(Node node)
    {
        _map.Refresh();
        return FindReach(node);
    }

    /// <summary>Adds everything that would answer a finger now: buttons, switches, inputs.</summary>
    public void CollectReachable(List<Node> into)
    {
        _map.Refresh();
        into.AddRange(_map.Targets.Where(target => FindReach(target).Possible));
    }

    private Reach FindReach(Node node)
    {
        Reach reach = _map.ReachOf(node);
        return !reach.Possible || _row.Admits(reach.Point, node.Get<BoxCollider>()) ? reach : Reach.No("not yet: the finger has just pressed something else there");
    }

    private void Take(in InputEvent input)
    {
        Vector2 at = input.Position / Screen.PixelsPerUnit;
        if (input.Kind is InputKind.Move or InputKind.Press)
        {
            Pointer = at;
        }

        // On a touch screen the mouse is only where the last finger was. But what moves without pressing is a mouse.
        _points = input.Kind == InputKind.Move ? _fingers.Count == 0 : _points && input.Kind == InputKind.Wheel;

        if (input.Kind is InputKind.Press or InputKind.Release || input.Key == Key.Enter)
        {
            _lastPress = _scene.Clock.Tick;
        }

        switch (input.Kind)
        {
            case InputKind.Press:
                Release(input.Button, at);
                Press(input.Button, at);
                break;
            case InputKind.Move:
                foreach (Finger finger in _fingers)
                {
                    Move(finger, at);
                }

                break;
            case InputKind.Release:
                Release(input.Button, at);
                break;
            case InputKind.Wheel:
                if (Finger.FindDragTarget(Under(at)?.Collider.Node) is { } target)
                {
                    ((IDragTarget)target).OnWheel(input.Wheel);
                }

                break;
            case InputKind.KeyDown when input.Key == Key.Escape:
                _backKeyDown = true;
                break;
            case InputKind.KeyUp when input.Key == Key.Escape:
                BackKeyUp();
                break;
            case InputKind.KeyDown when input.Key == Key.Enter:
                _enter.Down(writes: Keyboard is not null);
                Keyboard?.OnKey(input);
                break;
            case InputKind.KeyUp when input.Key == Key.Enter:
                _enter.Up();
                break;
            case InputKind.KeyDown or InputKind.Text:
                Keyboard?.OnKey(input);
                break;
        }
    }

    private void PointAt(BoxCollider? collider)
    {
        if (collider != _pointed)
        {
            BoxCollider? before = _pointed;
            _pointed = collider;
            if (before is { Running: true })
            {
                Finger.Tell(before, static target => target.OnPoint(false));
            }

            if (collider is not null)
            {
                Finger.Tell(collider, static target => target.OnPoint(true));
            }
        }
    }

    private void Press(int index, Vector2 at)
    {
        var finger = new Finger(index, at);
        _fingers.Add(finger);
        TouchHit? hit = Under(at);
        finger.HeldBack = index == 0 && !_row.Press(at, hit?.Collider);
        if (!finger.HeldBack)
        {
            Begin(finger, hit, swipes: false);
        }
    }

    private void Begin(Finger finger, TouchHit? hit, bool swipes)
    {
        if (Keyboard is not null && hit?.Collider.Node.Get<IKeyTarget>() != Keyboard)
        {
            Keyboard = null;
        }

        if (hit is { } found)
        {
            finger.Press(found, swipes);
        }

        Tell(TouchStart, finger);
    }

    private void Move(Finger finger, Vector2 to)
    {
        if (finger.At == to)
        {
            return;
        }

        if (finger.HeldBack)
        {
            if (!finger.WouldSwipe(to))
            {
                return;
            }

            finger.HeldBack = false;
            Begin(finger, Under(finger.At), swipes: true);
        }

        bool swiped = finger.Swipes;
        finger.Move(to);
        if (finger.Swipes && !swiped)
        {
            Tell(SwipeStart, finger);
        }

        if (finger.Swipes)
        {
            Tell(Swipe, finger);
        }
    }

    private void Release(int index, Vector2 at)
    {
        if (_fingers.Find(finger => finger.Index == index) is not { } finger)
        {
            return;
        }

        Move(finger, at);
        _fingers.Remove(finger);
        if (index == 0)
        {
            _row.Release(at);
        }

        LastMissed = finger.HeldBack;
        if (finger.HeldBack)
        {
            return;
        }

        finger.Release(Under(at));
        LastMissed = finger.Missed;
        if (finger.Swipes)
        {
            Tell(SwipeEnd, finger);
        }

        Tell(TouchUp, finger);
        if (!finger.Swipes)
        {
            Tell(SimpleTap, finger);
        }
    }

    private void BackKeyUp()
    {
        if (!_backKeyDown)
        {
            return;
        }

        _backKeyDown = false;
        if (Keyboard is null or { SharesBackKey: true })
        {
            _backKeyTick = _scene.Clock.Tick;
        }

        Keyboard = null;
    }

    private void Tell(Action<Gesture>? listeners, Finger finger)
    {
        if (listeners is null)
        {
            return;
        }

        Vector2 pixel = finger.At * Screen.PixelsPerUnit;
        var gesture = new Gesture(finger.Index, pixel with { Y = Screen.PixelHeight - pixel.Y }, finger.At, finger.OverWidget);
        foreach (Action<Gesture> listener in Delegate.EnumerateInvocationList(listeners))
        {
            Guard.Run("touch listener", () => listener(gesture));
        }
    }
}
