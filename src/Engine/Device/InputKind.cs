namespace Engine.Device;

public enum InputKind
{
    /// <summary>The mouse moved, pressed or not.</summary>
    Move,

    /// <summary>The mouse left the window.</summary>
    Leave,

    Press,

    Release,

    Wheel,

    /// <summary>A key went down, or repeats because it is held.</summary>
    KeyDown,

    KeyUp,

    /// <summary>A character was typed, with everything the keyboard's layout does to it.</summary>
    Text,
}
