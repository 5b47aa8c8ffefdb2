using System.Numerics;
using Raylib_cs;

namespace Engine.Device;

/// <summary>
/// Turns the mouse into events. The library only tells how a button stands, which loses a click that begins and ends
/// between two pictures, like a tap on a touchpad. But it keeps each button twice, as mouse and as touch, and a real
/// event writes both: so the two are made to differ, and where they agree again, something has happened. Only the
/// touch is changed for that, since the library measures by the mouse's copy how far a press has been dragged.
/// </summary>
internal sealed class MouseReader
{
    // The library's numbers for played-back events, which write the touch's copy alone.
    private const uint PlayedTouchUp = 14;
    private const uint PlayedTouchDown = 15;

    private readonly bool[] _down = new bool[(int)MouseButton.Middle + 1];
    private Vector2 _position;
    private bool _isInside;

    /// <summary>Right before the library takes in what has happened.</summary>
    public unsafe void Prepare()
    {
        for (int button = 0; button < _down.Length; button++)
        {
            var opposite = new AutomationEvent { Type = _down[button] ? PlayedTouchUp : PlayedTouchDown };
            opposite.Params[0] = button;
            Raylib.PlayAutomationEvent(opposite);
        }
    }

    /// <param name="density">Pixels for each unit of the mouse's places.</param>
    public void Read(InputQueue into, Vector2 density)
    {
        Vector2 position = Raylib.GetMousePosition() * density;
        for (int button = 0; button < _down.Length; button++)
        {
            // While the copies differ, the library calls the button both down and up.
            bool down = Raylib.IsMouseButtonDown((MouseButton)button);
            if (down != Raylib.IsMouseButtonUp((MouseButton)button))
            {
                ReadButton(into, button, down, position, position - (Dragged * density));
            }
        }

        MoveTo(into, position);
        bool wasInside = _isInside;
        _isInside = Raylib.IsCursorOnScreen();
        if (wasInside && !_isInside)
        {
            into.Add(new InputEvent(InputKind.Leave) { Position = position });
        }

        float wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0)
        {
            into.Add(new InputEvent(InputKind.Wheel) { Position = position, Wheel = wheel });
        }
    }

    /// <summary>How far the mouse has come since its button went down.</summary>
    private static Vector2 Dragged => Raylib.GetGestureDragVector() * new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    /// <param name="pressed">Where the last press was. A quick mouse is elsewhere when the picture ends.</param>
    private void ReadButton(InputQueue into, int button, bool down, Vector2 position, Vector2 pressed)
    {
        bool thereAndBack = down == _down[button];
        _down[button] = down;
        if (thereAndBack && !down)
        {
            // Of a click from which the mouse has run away already, the library knows no place but the corner.
            bool ranAway = pressed.Length() < 1;
            Change(into, button, down: true, ranAway ? _position : pressed);
            Change(into, button, down: false, ranAway ? _position : position);
            return;
        }

        if (thereAndBack)
        {
            Change(into, button, down: false, position);
        }

        Change(into, button, down, down && !thereAndBack ? pressed : position);
    }

    private void Change(InputQueue into, int button, bool down, Vector2 place)
    {
        MoveTo(into, place);
        into.Add(new InputEvent(down ? InputKind.Press : InputKind.Release) { Position = _position, Button = button });
    }

    private void MoveTo(InputQueue into, Vector2 place)
    {
        // What went through parts of the window's size is less exact than a pixel.
        if (Vector2.Distance(place, _position) > 0.01f)
        {
            _position = place;
            into.Add(new InputEvent(InputKind.Move) { Position = place });
        }
    }
}
