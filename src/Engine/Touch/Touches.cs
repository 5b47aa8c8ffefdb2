using System.Numerics;
using Engine.Scenes;
using Foundation;

namespace Engine.Touch;

/// <summary>
/// All fingers on the screen, the mouse among them. What lies in front under a finger is pressed, clicked
/// or dragged; then the gesture is told to those who listen to the whole screen.
/// </summary>
public sealed class Touches
{
    /// <summary>A finger that moves no further than this, in design units, is still tapping.</summary>
    public const float TapSlack = 10;

    private readonly List<Finger> _fingers = [];
    private bool _backKeyDown;
    private long _backKeyTick = -1;

    public event Action<Gesture>? TouchStart;

    public event Action<Gesture>? SwipeStart;

    /// <summary>Each time the finger moves on.</summary>
    public event Action<Gesture>? Swipe;

    public event Action<Gesture>? SwipeEnd;

    /// <summary>Comes before <see cref="SimpleTap"/>.</summary>
    public event Action<Gesture>? TouchUp;

    /// <summary>A finger has left the screen without having moved.</summary>
    public event Action<Gesture>? SimpleTap;

    /// <summary>At least one finger is on the screen.</summary>
    public bool InProgress => _fingers.Count > 0;

    /// <summary>True for the rest of the tick in which the back key was let go.</summary>
    public bool BackKey => _backKeyTick == Scene.Clock.Tick;

    /// <summary>The scene whose objects are touched.</summary>
    internal Scene Scene { get; set; } = null!;

    /// <summary>Places of fingers are pixels from the window's left bottom corner, y up.</summary>
    public void Press(int index, Vector2 pixel)
    {
        if (Find(index) is not null)
        {
            Release(index, pixel);
        }

        var finger = new Finger(index, pixel);
        _fingers.Add(finger);
        Tell(TouchStart, finger);
    }

    public void Move(int index, Vector2 pixel)
    {
        if (Find(index) is not { } finger || finger.Pixel == pixel)
        {
            return;
        }

        finger.Pixel = pixel;
        float slack = TapSlack * Scene.Services.Screen.PixelsPerUnit;
        if (!finger.Swiping && Vector2.Distance(finger.Start, pixel) > slack)
        {
            finger.Swiping = true;
            Tell(SwipeStart, finger);
        }

        if (finger.Swiping)
        {
            Tell(Swipe, finger);
        }
    }

    public void Release(int index, Vector2 pixel)
    {
        Move(index, pixel);
        if (Find(index) is not { } finger)
        {
            return;
        }

        _fingers.Remove(finger);
        if (finger.Swiping)
        {
            Tell(SwipeEnd, finger);
        }

        Tell(TouchUp, finger);
        if (!finger.Swiping)
        {
            Tell(SimpleTap, finger);
        }
    }

    /// <summary>The mouse wheel, in notches; up is positive.</summary>
    public void Wheel(Vector2 pixel, float notches)
    {
    }

    public void BackKeyDown() => _backKeyDown = true;

    public void BackKeyUp()
    {
        if (_backKeyDown)
        {
            _backKeyDown = false;
            _backKeyTick = Scene.Clock.Tick;
        }
    }

    private Finger? Find(int index)
    {
        foreach (Finger finger in _fingers)
        {
            if (finger.Index == index)
            {
                return finger;
            }
        }

        return null;
    }

    private void Tell(Action<Gesture>? listeners, Finger finger)
    {
        if (listeners is null)
        {
            return;
        }

        Ui.DesignScreen screen = Scene.Services.Screen;
        var point = new Vector2(finger.Pixel.X, screen.PixelHeight - finger.Pixel.Y) / screen.PixelsPerUnit;
        var gesture = new Gesture(finger.Index, finger.Pixel, point, finger.OverWidget);
        foreach (Action<Gesture> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(gesture);
            }
            catch (Exception exception)
            {
                Log.Error("touch handler failed", exception);
            }
        }
    }

    private sealed class Finger(int index, Vector2 pixel)
    {
        public int Index => index;

        public Vector2 Start { get; } = pixel;

        public Vector2 Pixel { get; set; } = pixel;

        public bool Swiping { get; set; }

        public bool OverWidget { get; set; }
    }
}
