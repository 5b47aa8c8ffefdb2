using System.Text;
using Raylib_cs;

namespace Engine.Device;

/// <summary>
/// Turns the keyboard into events. It goes by the library's queue of pressed keys, since a quick key is up again
/// before anybody can ask how it stands.
/// </summary>
internal sealed class KeyboardReader(LinuxDesktop? desktop)
{
    private static readonly Dictionary<KeyboardKey, Key> Keys = new()
    {
        [KeyboardKey.Escape] = Key.Escape,
        [KeyboardKey.Enter] = Key.Enter,
        [KeyboardKey.KpEnter] = Key.Enter,
        [KeyboardKey.Tab] = Key.Tab,
        [KeyboardKey.Backspace] = Key.Backspace,
        [KeyboardKey.Delete] = Key.Delete,
        [KeyboardKey.Left] = Key.Left,
        [KeyboardKey.Right] = Key.Right,
        [KeyboardKey.Up] = Key.Up,
        [KeyboardKey.Down] = Key.Down,
        [KeyboardKey.Home] = Key.Home,
        [KeyboardKey.End] = Key.End,
        [KeyboardKey.A] = Key.A,
        [KeyboardKey.C] = Key.C,
        [KeyboardKey.V] = Key.V,
        [KeyboardKey.X] = Key.X,
    };

    private static readonly Dictionary<KeyboardKey, Modifiers> ModifierKeys = new()
    {
        [KeyboardKey.LeftShift] = Modifiers.Shift,
        [KeyboardKey.RightShift] = Modifiers.Shift,
        [OperatingSystem.IsMacOS() ? KeyboardKey.LeftSuper : KeyboardKey.LeftControl] = Modifiers.Control,
        [OperatingSystem.IsMacOS() ? KeyboardKey.RightSuper : KeyboardKey.RightControl] = Modifiers.Control,
        [KeyboardKey.LeftAlt] = Modifiers.Alt,
        [KeyboardKey.RightAlt] = Modifiers.Alt,
    };

    /// <summary>The last are none by themselves, but a player may have put one in their place.</summary>
    private static readonly KeyboardKey[] ModifierPlaces = [.. ModifierKeys.Keys.Union([KeyboardKey.CapsLock, KeyboardKey.LeftSuper, KeyboardKey.RightSuper])];

    private readonly List<KeyboardKey> _held = [];

    /// <summary>Each counts if it was held at the last reading, or stands earlier in the queue.</summary>
    private Modifiers _modifiers;

    /// <summary>
    /// A desktop keeps the end of its own shortcuts to itself, such as Alt+Tab. The library then takes the key for held until
    /// it is pressed again.
    /// </summary>
    private Modifiers _stuck;

    private bool _switchesFullScreen;

    /// <returns>The window shall fill the screen, or no longer: the desktop's own keys for that are no event for the game.</returns>
    public bool Read(InputQueue into)
    {
        _switchesFullScreen = false;
        _stuck = desktop is not null && FindHeld() is not 0 and Modifiers held ? held & ~desktop.FindHeld() : 0;
        _modifiers &= ~_stuck;
        foreach (KeyboardKey code in _held)
        {
            if (Raylib.IsKeyPressedRepeat(code))
            {
                into.Add(Event(InputKind.KeyDown) with { Key = Keys[code] });
            }
        }

        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            Press(into, (KeyboardKey)code);
        }

        while (TakeCharacter(into))
        {
        }

        for (int i = _held.Count - 1; i >= 0; i--)
        {
            if (!Raylib.IsKeyDown(_held[i]))
            {
                Release(into, _held[i]);
            }
        }

        _modifiers = FindHeld();
        return _switchesFullScreen;
    }

    private static bool Writes(KeyboardKey code) => code is < KeyboardKey.Escape or (>= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd);

    private Modifiers FindModifier(KeyboardKey code) => ModifierKeys.GetValueOrDefault(desktop?.FindMeant(code) ?? code);

    private Modifiers FindHeld()
    {
        Modifiers held = 0;
        foreach (KeyboardKey code in ModifierPlaces)
        {
            held |= Raylib.IsKeyDown(code) ? FindModifier(code) : 0;
        }

        return held;
    }

    private void Press(InputQueue into, KeyboardKey code)
    {
        _modifiers = (_modifiers | FindModifier(code)) & ~_stuck;
        if (code == KeyboardKey.F11 || (_modifiers.HasFlag(Modifiers.Alt) && code is KeyboardKey.Enter or KeyboardKey.KpEnter))
        {
            _switchesFullScreen ^= true;
            return;
        }

        if (Keys.TryGetValue(code, out Key key))
        {
            // If it still counts as held, it has been up in between.
            Release(into, code);
            _held.Add(code);
            into.Add(Event(InputKind.KeyDown) with { Key = key });
        }

        // Characters have a queue of their own. Taken with their keys, they stay ahead of an Enter that follows them.
        if (Writes(code) && !_modifiers.HasFlag(Modifiers.Control))
        {
            TakeCharacter(into);
        }
    }

    private void Release(InputQueue into, KeyboardKey code)
    {
        if (_held.Remove(code))
        {
            into.Add(Event(InputKind.KeyUp) with { Key = Keys[code] });
        }
    }

    private bool TakeCharacter(InputQueue into)
    {
        int character = Raylib.GetCharPressed();
        if (character != 0 && Rune.IsValid(character))
        {
            into.Add(Event(InputKind.Text) with { Text = new Rune(character) });
        }

        return character != 0;
    }

    private InputEvent Event(InputKind kind) => new(kind) { Shift = _modifiers.HasFlag(Modifiers.Shift), Control = _modifiers.HasFlag(Modifiers.Control) };
}
