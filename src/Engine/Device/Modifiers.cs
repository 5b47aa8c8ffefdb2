namespace Engine.Device;

/// <summary>What is held while another key is pressed, and changes what that one does.</summary>
[Flags]
internal enum Modifiers
{
    None = 0,
    Shift = 1,

    /// <summary>Or the command key where that is the custom.</summary>
    Control = 2,
    Alt = 4,
}
