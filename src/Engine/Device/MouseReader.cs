using System.Numerics;
using Raylib_cs;

namespace Engine.Device;

/// <summary>
/// Turns the mouse into events. The library only tells how a button stands, which loses a click that begins and ends
/// between two pictures, like a tap on a touchpad. But it keeps each button twice, as mouse and as touch, and a real
/// event writes both: so the two are made to differ, and where they agree again, something has happened.
/// </summary>
internal sealed class MouseReader
{
    // The library's numbers for played-back events, which write the mouse's copy alone.
    private const uint PlayedButtonUp = 5;
    private const uint PlayedButtonDown = 6;

    private readonly bool[] _down = new bool[(int)MouseButton.Middle + 1];
    private Vector2 _position;

    /// <summary>Right before the library takes in what has happened.</summary>
    public unsafe void Prepare()
    {
        for (int button = 0; button < _down.Length; button++)
        {
            var opposite = new AutomationEvent { Type = _down[button] ? PlayedButtonUp : PlayedButtonDown };
            opposite.Params[0] = button;
            Raylib.PlayAutomationEvent(opposite);
        }
    }

    /// <param name="density">Pixels for each unit of the mouse's places.</param>
    public void Read(InputQueue into, Vector2 density)
    {
        Vector2 position = Raylib.GetMousePosition() * density;
        if (position != _position)
        {
            _position = position;
            into.Add(new InputEvent(InputKind.Move) { Position = position });
        }

        for (int button = 0; button < _down.Length; button++)
        {
            ReadButton(into, button);
        }

        float wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0)
        {
            into.Add(new InputEvent(InputKind.Wheel) { Position = position, Wheel = wheel });
        }
    }

    private void ReadButton(InputQueue into, int button)
    {
        // While the copies differ, the library calls the button both down and up.
        bool down = Raylib.IsMouseButtonDown((MouseButton)button);
        bool up = Raylib.IsMouseButtonUp((MouseButton)button);
        if (down == up)
        {
            return;
        }

        bool thereAndBack = down == _down[button];
        if (thereAndBack)
        {
            into.Add(Change(button, !down));
        }

        into.Add(Change(button, down));
        _down[button] = down;
    }

    private InputEvent Change(int button, bool down) =>
        new(down ? InputKind.Press : InputKind.Release) { Position = _position, Button = button };
}
